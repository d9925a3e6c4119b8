#include "base/SavedMoment.h"

static constexpr std::int64_t ticksIn1970 = 621355968000000000, ticksPerMillisecond = 10000;
static constexpr std::uint64_t localTime = 2ull << 62, withoutKind = (1ull << 62) - 1;

std::int64_t SavedMoment::get() const {
    const auto ticks = parseNumber<std::int64_t>(text.get()).value_or(0);
    return ticks == 0 ? 0 : (std::int64_t(std::uint64_t(ticks) & withoutKind) - ticksIn1970) / ticksPerMillisecond;
}

void SavedMoment::set(std::int64_t milliseconds, bool withKind) {
    const auto ticks = std::uint64_t(milliseconds * ticksPerMillisecond + ticksIn1970);
    text = std::to_string(std::int64_t(withKind ? ticks | localTime : ticks));
}
