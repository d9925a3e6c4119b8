#pragma once

#include "boss/AIBrain.h"
#include "stage/emitter.h"
#include "world/ObstacleObject.h"

// What the boss throws down a lane. A red one is in the way; a green one flies back at him when the hero touches it.
class EnemyProjectile : public ObstacleObject {
public:
    enum class EnemyProjectileStates { Prepare, Forward, Revert, Hold };   // Hold: only just touched

    FIELD(EnemyAIType,
          linkedEnemy) = EnemyAIType::Brask;   // Grodok's grow before him and fly, all others fall in an arc
    FIELD(EnemyAttackTypes, projectileType) = EnemyAttackTypes::SmallRed;
    FIELD(Ref<Object>, trailObject);
    FIELD(float, minZBound);        // behind the hero it leaves
    FIELD(float, maxZBound) = 25;   // one that flies back has reached the boss

    // On its way to the hero. Curves run from 0 to 1.
    FIELD(float, startScale);
    FIELD(float, finalScale) = 1;
    FIELD(float, chargingSpeed) = 1;     // by which it grows in a second
    FIELD(float, fallTime) = 1;          // seconds
    FIELD(Curve, fallCurveY);            // metres above the road
    FIELD(Curve, rotCurve);              // degrees
    FIELD(float, forwardSpeed) = 1.2f;   // of Grodok's, times the hero's

    // On its way back
    FIELD(float, reverseSpeed) = 2;
    FIELD(float, curveHeight) = 3;
    FIELD(float, xCurveFactor) = 1.2f;

    static EnemyProjectile& Spawn(EnemyAttackTypes type);   // from the pool
    static void burstAll();

    void onCreate() override;
    void onEnable() override;
    void onLateFrame() override;
    void onTriggerEnter(Collider& other) override;
    void onTriggerStay(Collider&) override {}   // he may hold it

    int lane = 0;                             // that it comes down in
    float age() const { return fallTimer; }   // 1: it is down
    bool comesAtHero() const;                 // it was not sent back, and has not burst

    void SetUp(int lane, float startZ, float distance);   // so many metres towards the hero it comes down

private:
    void approach();
    void turnBack();
    void flyBack();
    void burst();
    void setPlace(float x, float height, float z) { object->setPosition({x, road + height, z}); }
    void transitionHeight(float amount);

    EnemyProjectileStates state = EnemyProjectileStates::Prepare;
    Curve fallCurveX, xCurve, yCurve, zCurve;
    float startPositionZ = 0, fallDistance = 0;
    float road = 0;   // its height in the world
    float scaleTimer = 0, fallTimer = 0, revertTimer = 0, tempSpeed = 0;
};
