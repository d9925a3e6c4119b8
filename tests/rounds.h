#pragma once

#include <cstdlib>

// How often a test tries its luck. CMake asks for more in the long check, and so may you: RUNS=5000.
inline int rounds(const char* name, int usual) {
    const char* wish = std::getenv(name);
    return wish ? std::atoi(wish) : usual;
}
