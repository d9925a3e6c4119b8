#include "world/InfiniteObjectHistory.h"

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
