#pragma once

#include "engine.h"

// The next special thing appears between `min` and `max` metres after the last one.
struct RangedSpawnData {
    FIELD(std::string, name);
    FIELD(int, min);
    FIELD(int, max);
    FIELD(float, mileStone);     // where the last one was due
    FIELD(float, target) = -1;   // where the next one is due; -1: not drawn yet
    FIELD(float, first) = -1;    // where a ride's first one is due; -1: drawn like all others

    void UpdateMilestone() { mileStone = target, target = -1; }
    void Reset() { mileStone = 0, target = first; }
};
