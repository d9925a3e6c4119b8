#pragma once

#include "ui/AudioManager.h"
#include "world/ObstacleObject.h"

// A vehicle that sets off towards the hero when he is near.
class MovingObstacleObject : public ObstacleObject {
public:
    FIELD(float, startMoveSquaredDistance);   // 0: drives from the start
    FIELD(float, forwardSpeed);
    FIELD(bool, playSFX) = true;
    FIELD(SoundEffects, soundEffect) = SoundEffects::TaxiHorn1;
    FIELD(Ref<Emitter>, alertEffects);   // as it sets off

    using ObstacleObject::orient;
    void onEnable() override;
    void onFrame() override;
    void onDisable() override;
    void onTriggerEnter(Collider& other) override;
    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;

    Fall fall() const override { return moving ? Fall::Up : ObstacleObject::fall(); }

private:
    void setOff();
    void drive();
    void gamePaused(bool paused);
    void passHero();

    bool moving = false;
    bool hasPassed = false;
    bool bHasHitAnotherObstacle = false;   // and stays where it is
};
