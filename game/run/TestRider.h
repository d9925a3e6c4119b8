#pragma once

#include "engine.h"

class PlayerController;

// Steers in the player's place (--rider): looks ahead, jumps, slides, and goes around what is too tall for either.
class TestRider : public Component {
public:
    FIELD(float, sight) = 60;          // metres
    FIELD(float, jumpAhead) = 0.22f;   // seconds before a thing
    FIELD(float, slideAhead) = 0.15f;
    FIELD(float, turnAhead) = 1.3f;

    void onFrame() override;

private:
    float wayToWall(int lane) const;
    bool isFreeBeside(int lane) const;
    void goAround(float wall);
    void followTheRoad(float speed);

    Ref<PlayerController> hero;
};
