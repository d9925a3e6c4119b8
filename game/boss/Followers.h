#pragma once

#include "stage/animator.h"

using namespace engine;

// Flies where the hero flies, and leans into his turns.
class PlayerFlyFollower : public Component {
public:
    FIELD(Ref<Animator>, animator);

    void onEnable() override;
    void onFrame() override;
    void onDisable() override;

private:
    void FlyStrafe(bool right) { animator->trigger(right ? "FlyRight" : "FlyLeft"); }
};

class TobrinMarvekFollower : public PlayerFlyFollower {};
