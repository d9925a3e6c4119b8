#pragma once

#include "world/ObstacleObject.h"

// Bursts when the hero rides into it; never ends a run.
class Crate : public ObstacleObject {
public:
    void hit(Vector3) override { obstacleAttacked(); }
};
