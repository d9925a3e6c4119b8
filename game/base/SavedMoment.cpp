#include "base/SavedMoment.h"

static constexpr std::int64_t ticksIn1970 = 621355968000000000, ticksPerMillisecond = 10000;
static constexpr std::uint64_t localTime = 2ull << 62, withoutKind = (1ull << 62) - 1;

// Older versions of the game wrote some without a kind, by the local clock.
std::int64_t SavedMoment::get() const {
    const auto ticks = std::uint64_t(parseNumber<std::int64_t>(text.get()).value_or(0));
    if (ticks == 0) return 0;
    const std::int64_t time = (std::int64_t(ticks & withoutKind) - ticksIn1970) / ticksPerMillisecond;
    return ticks > withoutKind ? time : time - localOffsetMinutes() * 60000ll;
}

void SavedMoment::set(std::int64_t milliseconds) {
    const auto ticks = std::uint64_t(milliseconds * ticksPerMillisecond + ticksIn1970);
    text = std::to_string(std::int64_t(ticks | localTime));
}
