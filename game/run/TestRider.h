#pragma once

#include "engine.h"

class PlayerController;

// Steers in the player's place (--rider): looks ahead, jumps, slides, and goes around what is too tall for either.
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

    Ref<PlayerController> hero;
};
