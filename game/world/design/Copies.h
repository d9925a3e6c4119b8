// Road outside the game's pools, for looking at it.
#pragma once

#include "world/InfiniteObjectManager.h"
#include "world/PlatformObject.h"

using Templates = InfiniteObjectManager::Templates;

Ref<InfiniteObject> layCopy(const Templates& list, int index, Object& holder, Vector3 position);
Ref<InfiniteObject> layCopy(const Templates& list, int index, PlatformObject& road, Vector3 position);
