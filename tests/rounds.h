#pragma once

#include <cstdlib>
#include <random>

// How often a test tries its luck. CMake asks for more in the long check, and so may you: RUNS=5000.
inline int rounds(const char* name, int usual) {
    const char* wish = std::getenv(name);
    return wish ? std::atoi(wish) : usual;
}

// New luck with each run, another for each try. What a fault says with its seed is done again by SEED=1234.
inline int newLuck(int tried) {
    static const int first = rounds("SEED", int(std::random_device()() % 1000000));
    return first + tried;
}
