#pragma once

#include <exception>

// For testers: a file that they can send along, Exception.txt beside the saved game.
struct ExceptionHandling {
    ExceptionHandling();   // begins it anew
    static void ExceptionHandler(const std::exception* failure);
};
