#pragma once

#include "engine.h"

using namespace engine;

// A tooltip goes by itself.
class ToolTipAnimation : public Component {
public:
    FIELD(float, time) = 2;   // seconds that it is there

    void onEnable() override { startTask(StartAnimation()); }
    Task StartAnimation();
};
