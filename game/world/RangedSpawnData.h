#pragma once

#include "engine.h"

// The next special thing appears between `min` and `max` metres after the last one.
struct RangedSpawnData {
    FIELD(std::string, name);
    FIELD(int, min);
    FIELD(int, max);
    FIELD(float, mileStone);     // where the last one was due
    FIELD(float, target) = -1;   // where the next one is due, in the level a ride's first one; -1: not drawn yet

    void UpdateMilestone() { mileStone = target, target = -1; }
};
