#pragma once

#include "world/InfiniteObject.h"

#include <array>
#include <map>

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

// When things were laid for the last time, for the rules that choose the next ones.
struct SpawnLog {
    struct Spawn {
        ObjectType type = ObjectType::Last;
        int number = -1;      // among its kind; -1: not in this run
        float distance = 0;   // of the road that was laid before it
    };
    float totalDistance = 0;                    // of all road
    const InfiniteObject* platform = nullptr;   // the template of the newest piece
    std::array<Spawn, std::size_t(ObjectType::Last)> kinds;
    std::map<const InfiniteObject*, Spawn> templates;

    void objectSpawned(const InfiniteObject& original, ObjectType type);
    Spawn lastOf(const InfiniteObject* original) const;
    int laidSince(const Spawn& spawn) const { return kinds[std::size_t(spawn.type)].number - spawn.number; }
};

// What has been laid and still stands.
struct InfiniteObjectHistory {
    TrackStretch center, left, right;   // straight on, and to both sides of a turn ahead
    TrackStretch turned;                // left behind at the last turn
    SpawnLog log;

    std::array<TrackStretch*, 4> all() { return {&center, &left, &right, &turned}; }
    void turn(bool toTheRight);   // that side is now the way straight on
};
