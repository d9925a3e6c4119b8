#pragma once

#include "ui/AudioManager.h"
#include "world/ObstacleObject.h"

class MovingObjectController;

// A vehicle that drives toward the hero once he is near.
class MovingObstacleObject : public ObstacleObject {
public:
    FIELD(float, startMoveSquaredDistance);   // 0: drives from the start
    FIELD(float, forwardSpeed);
    FIELD(bool, playSFX) = true;
    FIELD(SoundEffects, soundEffect) = SoundEffects::TaxiHorn1;

    void onStart() override;
    void onEnable() override;
    void onFrame() override;
    void onTriggerEnter(Collider& other) override;
    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void collidableDeactivation() override;

    bool isMoving() const { return moving; }

private:
    void gamePaused(bool paused) { moving = !paused; }

    bool moving = false;
    bool bHasHitAnotherObstacle = false;
};
