#include "world/AIBrain.h"

COMPONENT(AIBrain);
