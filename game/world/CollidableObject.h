#pragma once

#include "world/InfiniteObject.h"

// Anything on the road that the hero can touch. It leaves the track together with its piece of road.
class CollidableObject : public InfiniteObject {
public:
    FIELD(bool, isGate);   // stays when the road is cleared: without it the ride would not go on

    Ref<PlatformObject> platformParent;   // what it was last laid on

    using InfiniteObject::orient;
    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void deactivate() override;
    virtual void collidableDeactivation() { deactivate(); }   // its piece of road leaves, or is cleared
};
