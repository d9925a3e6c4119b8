#pragma once

#include "world/LaneBody.h"

// The bot's body. Its slides count in the saved game, like a player's.
class BakerMotor : public LaneBody {
public:
    FIELD(float, gearUpSpeed) = 17;   // metres in a second

    void StartGame() { setEnabled(true); }
    void Slide();
};
