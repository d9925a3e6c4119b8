#pragma once

#include <cstdint>

// The time, in milliseconds since 1970, as far as a phone can vouch for it. Setting the clock by hand changes nothing
// until the machine is started again, and then this one doesn't run backwards, either: until the wall has caught up, as
// much time passes here as there. Only a date that was decades ahead is forgotten.
std::int64_t deviceMilliseconds();
