#pragma once

#include "engine.h"

class PlayerController;

// Steers in the player's place (--rider): looks ahead, jumps, slides, goes around what is too tall for either, and fetches
// power-ups. Each crash gets a line in the log.
class TestRider : public Component {
public:
    FIELD(float, sight) = 70;         // metres
    FIELD(float, jumpAhead) = 0.2f;   // seconds before a thing
    FIELD(float, slideAhead) = 0.12f;
    FIELD(float, turnAhead) = 1.8f;
    FIELD(float, turnBack) = 0.8f;    // from a power-up to the next wall
    FIELD(float, crossing) = 0.45f;   // seconds that he is in the way of what stands in the next lane

    void onFrame() override;

private:
    float wayToWall(int lane) const;
    bool isFreeBeside(int lane) const;
    void goAround(float speed);
    bool isWorthIt(int lane, float speed) const;
    void turnTo(int lane, float speed);
    void getPast(float speed);
    void tellCrash();

    Ref<PlayerController> hero;
    int crashes = 0;   // of this run, that have been told
    bool lies = false;
    float lastSpeed = 0;   // metres in a second, before the crash took it
};
