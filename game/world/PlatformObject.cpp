#include "world/PlatformObject.h"

COMPONENT(PlatformObject);

void PlatformObject::onCreate() {
    InfiniteObject::onCreate();
    objectType = ObjectType::Platform;
}

void PlatformObject::deactivate() {
    ClearAllCollidables();
    InfiniteObject::deactivate();
}

Hit roadBelow(Vector3 place) { return castRay(place, -up, unlimited, layers({"Platform"})); }
