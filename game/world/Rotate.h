#pragma once

#include "engine.h"

// Turns evenly, as what can be picked up does; not during a pause.
class Rotate : public Component {
public:
    FIELD(float, speed) = 100;   // degrees a second
    void onFrame() override;
};
