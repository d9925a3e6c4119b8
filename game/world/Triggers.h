// Places on the road that do something when the hero rides into them.
#pragma once

#include "run/PlayerController.h"

struct CheckPointTrigger : Component {
    void onTriggerEnter(Collider& other) override;
};

struct DeathTrigger : Component {   // a ditch across the road; who is protected gets over it
    void onTriggerEnter(Collider& other) override;
};

struct AutoJumpTrigger : Component {   // a trampoline or a ramp
    FIELD(AutoJumperType, jumperType) = AutoJumperType::None;
    FIELD(float, jumpVelocity);
    void onTriggerEnter(Collider& other) override;
    void onTriggerStay(Collider& other) override;

private:
    void launch();
};

// A place where musicians play at the drums' festival. Passing by is enough.
class SoundTriggerController : public Component {
public:
    void onEnable() override { once = false; }
    void onFrame() override;

private:
    bool once = false;
};
