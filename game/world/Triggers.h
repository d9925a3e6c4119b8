// Places on the road that do something when the hero rides into them.
#pragma once

#include "run/PlayerController.h"

struct CheckPointTrigger : Component {
    void onTriggerEnter(Collider& other) override;
};

struct DeathTrigger : Component {   // a ditch across the road; who is protected gets over it
    void onTriggerEnter(Collider& other) override;
};

struct JumpTrigger : Component {
    void onTriggerEnter(Collider& other) override;
};

struct AutoJumpTrigger : Component {   // a trampoline or a ramp
    FIELD(AutoJumperType, jumperType) = AutoJumperType::None;
    FIELD(float, jumpVelocity);
    void onTriggerEnter(Collider& other) override;
};

struct ObstaclesClearTrigger : Component {   // takes away each thing that is laid in it
    void onTriggerEnter(Collider& other) override;
};

class TurnTrigger : public Component {   // the corner of a crossing
public:
    void onEnable() override { hasTurned = false; }
    void onTriggerEnter(Collider& other) override;
    void onTriggerExit(Collider& other) override;

private:
    bool hasTurned = false;
};

// A place where musicians play at the drums' festival. Passing by is enough.
class SoundTriggerController : public Component {
public:
    void onEnable() override { once = false; }
    void onFrame() override;

private:
    void playDrums();

    bool once = false;
};
