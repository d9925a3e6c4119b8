#include "world/Crate.h"

COMPONENT(Crate);
