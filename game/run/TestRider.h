#pragma once

#include "engine.h"

class PlayerController;

// Steers in the player's place (--rider): looks ahead, jumps, slides, and goes around what is too tall for either. Each
// crash gets a line in the log.
class TestRider : public Component {
public:
    FIELD(float, sight) = 70;         // metres
    FIELD(float, jumpAhead) = 0.2f;   // seconds before a thing
    FIELD(float, slideAhead) = 0.12f;
    FIELD(float, turnAhead) = 1.8f;
    FIELD(float, crossing) = 0.45f;   // seconds that he is in the way of what stands in the next lane

    void onFrame() override;

private:
    float wayToWall(int lane) const;
    bool isFreeBeside(int lane) const;
    void goAround(float speed);
    void getPast(float speed);
    void tellCrash();

    Ref<PlayerController> hero;
    int crashes = 0;   // of this run, that have been told
    bool lies = false;
    float lastSpeed = 0;   // metres in a second, before the crash took it
};
