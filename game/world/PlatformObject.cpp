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

// Looks from above: no cast sees that in which it begins.
bool isFree(Vector3 place) {
    constexpr float room = 0.4f, high = 3;
    return !castBox(place + up * high, {room, 0, room}, -up, high, layers({"Obstacle", "MovingObstacle"}));
}
