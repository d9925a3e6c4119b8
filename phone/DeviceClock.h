#pragma once

#include <cstdint>

// The time, in milliseconds since 1970, as far as a phone can vouch for it. It never runs backwards, and setting the
// clock by hand changes nothing until the machine is started again. A clock that was ahead once holds nothing up: until
// the wall has caught up, as much time passes here as there. One that was behind is forgotten with the next start.
std::int64_t deviceMilliseconds();
