#include "boss/AIBrain.h"

COMPONENT(AIBrain);
