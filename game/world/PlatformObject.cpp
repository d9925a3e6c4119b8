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
