#include "world/InfiniteObjectHistory.h"

#include "world/PlatformObject.h"

void TrackChain::add(const TrackChain& newer) {
    if (!newer.top) return;
    top ? top->setInfiniteObjectParent(newer.bottom) : void(bottom = newer.bottom);
    top = newer.top;
}

void TrackChain::removeBottom() {
    const Ref<InfiniteObject> removed = bottom;
    bottom = removed->infiniteObjectParent;
    if (!bottom) top = nullptr;
    removed->deactivate();
}

void InfiniteObjectHistory::turn(bool toTheRight) {
    const TrackStretch &taken = toTheRight ? right : left, &other = toTheRight ? left : right;
    for (TrackChain TrackStretch::*chain : {&TrackStretch::platforms, &TrackStretch::scenes}) {
        (turned.*chain).add(other.*chain);
        (turned.*chain).add(center.*chain);
    }
    center = taken;
    left = right = {};
}

void SpawnLog::objectSpawned(const InfiniteObject& original, ObjectType type) {
    Spawn& kind = kinds[std::size_t(type)];
    kind = templates[&original] = {type, kind.number + 1, totalDistance};
    if (type != ObjectType::Platform) return;
    totalDistance += original.get<PlatformObject>()->overrideSize.z;
    platform = &original;
}

SpawnLog::Spawn SpawnLog::lastOf(const InfiniteObject* original) const {
    const auto found = templates.find(original);
    return found == templates.end() ? Spawn{} : found->second;
}
