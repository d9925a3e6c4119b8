#pragma once

#include "core/statics.h"

// The game reads remote variables all the time, and they mustn't change under it: once a session has begun, what a
// server says of them counts from the next start.
struct SessionVariables {
    STATIC(bool, areKept) = false;
};
