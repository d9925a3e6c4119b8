#include "world/CollidableObject.h"

#include "world/PlatformObject.h"

COMPONENT(CollidableObject);

void CollidableObject::orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) {
    InfiniteObject::orient(parent, position, rotation);
    platformParent = &parent;
    parent.onPlatformDeactivation.add(this, &CollidableObject::collidableDeactivation);
}

// However it leaves, its old piece of road must not take it away from the next one.
void CollidableObject::deactivate() {
    if (platformParent) platformParent->onPlatformDeactivation.remove(this, &CollidableObject::collidableDeactivation);
    InfiniteObject::deactivate();
}
