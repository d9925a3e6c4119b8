#include "spare/GrodokVFXManager.h"

COMPONENT(GrodokVFXManager);
