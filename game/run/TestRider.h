#pragma once

#include "engine.h"

class PlayerController;

// Steers in the player's place (--rider): looks ahead, jumps, slides, goes around what is too tall for either, and
// fetches power-ups. Each crash gets a line in the log.
class TestRider : public Component {
public:
    FIELD(float, sight) = 70;         // metres
    FIELD(float, jumpAhead) = 0.3f;   // seconds before a thing
    FIELD(float, slideAhead) = 0.2f;
    FIELD(float, turnAhead) = 1.8f;
    FIELD(float, turnBack) = 0.8f;     // from a power-up to the next wall
    FIELD(float, crossing) = 0.45f;    // seconds that he is in the way of what stands in the next lane
    FIELD(float, thinkTime) = 0.35f;   // from one move to the next
    FIELD(bool, avoidsPowerUps);

    void onFrame() override;

private:
    void steer(float speed);
    Vector3 standing() const;
    Vector3 placeIn(int lane) const;   // beside it
    Hit powerUpIn(int lane) const;
    float wayToWall(int lane) const;
    bool isFreeBeside(int lane) const;
    void goAround(float speed);
    bool isWorthIt(int lane, float speed) const;
    void turnTo(int lane, float speed);
    void getPast(float speed);
    void comeDown(Vector3 feet, float speed);
    void tellCrash();

    Ref<PlayerController> hero;
    int crashes = 0;   // of this run, that have been told
    bool lies = false;
    float lastHeight = 0;
    Random hand;   // no two of his moves come at the same moment
    float thinks = 0, jumpsAhead = 0.3f;
    float lastSpeed = 0;   // metres in a second, before the crash took it
};
