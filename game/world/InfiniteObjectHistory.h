#pragma once

#include "world/InfiniteObject.h"

#include <array>

// Pieces one behind the other. Each is a child of the next newer one: whoever moves the newest moves them all.
struct TrackChain {
    Ref<InfiniteObject> top, bottom;   // the newest and the oldest

    void add(const TrackChain& newer);
    void removeBottom();
};

// Road and scenery in one direction.
struct TrackStretch {
    TrackChain platforms, scenes;
    Vector3 direction = forward;

    std::array<TrackChain*, 2> chains() { return {&scenes, &platforms}; }
};

// What has been laid and still stands.
struct InfiniteObjectHistory {
    TrackStretch center, left, right;   // straight on, and to both sides of a turn ahead
    TrackStretch turned;                // left behind at the last turn

    std::array<TrackStretch*, 4> all() { return {&center, &left, &right, &turned}; }
    void turn(bool toTheRight);   // that side is now the way straight on
};
