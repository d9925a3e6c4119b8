#pragma once

#include "engine.h"

// How many pictures a second the game really makes.
class FPSCounter : public Component {
public:
    FIELD(float, frequency) = 0.5f;   // seconds between two measurements

    int FramesPerSec = 0;

    void onStart() override { startTask(FPS()); }

private:
    Task FPS();
};
