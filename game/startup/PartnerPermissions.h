#pragma once

#include <functional>

// An outside partner makes use of permissions that the game itself doesn't need. Only grown-ups are asked for them, and
// only where that partner may run. `then` follows in any case, at once when there is nobody to ask.
void askPartnerPermissions(std::function<void()> then);
