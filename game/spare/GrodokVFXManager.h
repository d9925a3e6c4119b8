#pragma once

#include "boss/EnemyVFXManager.h"

// The boss's own effects, in scenes from before the others came.
class GrodokVFXManager : public EnemyVFXManager {};
