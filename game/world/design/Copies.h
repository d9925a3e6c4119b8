// Road outside the game's pools, for looking at it.
#pragma once

#include "world/InfiniteObjectManager.h"
#include "world/PlatformObject.h"

using Templates = InfiniteObjectManager::Templates;

Ref<InfiniteObject> layCopy(const Templates& list, int index, Object& holder, Vector3 position);
Ref<InfiniteObject> layCopy(const Templates& list, int index, PlatformObject& road, Vector3 position);
int anyOfGroup(const LevelDesign& level, int index);   // an obstacle, where a layout names a group
