#pragma once

#include "world/LevelDesign.h"
#include "world/ObstacleObject.h"

// The gate to the boss's yard, or the one out of it. The enemy and the hero pass it one after the other.
class PortalObject : public ObstacleObject {
public:
    FIELD(StartNodeType, portalType) = StartNodeType::Regular;
    FIELD(Ref<Object>, sideObstacles);   // stand until the enemy has passed

    void onEnable() override;
    void onFrame() override;

private:
    bool isBehind(const Object& runner) const { return runner.position().z > object->position().z; }
    void beginFight();
    void lockIn();   // no power-up comes along
    void endFight();

    bool playerEntered = false;
    bool grodokEntered = false;
};
