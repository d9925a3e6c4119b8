#include "world/Rotate.h"

COMPONENT(Rotate);
