#pragma once

#include "engine.h"

using namespace engine;

// In a list or carousel: the nearer a child is to the middle, the larger it is.
class UIScaleOnCenter : public Component {
public:
    FIELD(Vector3, scaleIncreaseBy) = {0.3f, 0.3f, 0};
    FIELD(int, childsInvolved) = 1;   // on each side
    void onLateFrame() override;
};
