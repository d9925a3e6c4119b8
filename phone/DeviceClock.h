#pragma once

#include <cstdint>

// The time, in milliseconds since 1970, as far as a phone can vouch for it: setting its clock by hand changes nothing
// until it is started again, and never lets the time run backwards.
std::int64_t deviceMilliseconds();
