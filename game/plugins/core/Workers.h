// The suite's own threads. When the game ends it tells them, and waits: none may sleep but in pause(), nor do
// anything else for long without asking areEnding().
#pragma once

#include <functional>

namespace workers {

void start(std::function<void()> work);   // on a thread of its own; a failure is told in the log
bool pause(double seconds);               // false, and at once, when the game ends: return then
bool areEnding();
void end();   // called by the game when it ends; from then on new ones may be started

}   // namespace workers
