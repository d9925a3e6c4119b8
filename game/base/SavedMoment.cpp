#include "base/SavedMoment.h"

#include "phone/DeviceClock.h"

#include <algorithm>

namespace {

constexpr std::int64_t ticksIn1970 = 621355968000000000, ticksPerMillisecond = 10000, minute = 60000;
constexpr std::uint64_t localTime = 2ull << 62, withoutKind = (1ull << 62) - 1;

std::int64_t ticksAt(std::int64_t milliseconds) { return milliseconds * ticksPerMillisecond + ticksIn1970; }

std::int64_t momentIn(const std::string& text) {
    const auto ticks = parseNumber<std::int64_t>(text).value_or(0);
    return ticks == 0 ? 0 : (std::int64_t(std::uint64_t(ticks) & withoutKind) - ticksIn1970) / ticksPerMillisecond;
}

}   // namespace

std::int64_t SavedMoment::get() const { return momentIn(text); }

void SavedMoment::set(std::int64_t milliseconds) {
    text = std::to_string(std::int64_t(std::uint64_t(ticksAt(milliseconds)) | localTime));
}

// Older saved games tell no zone: it is today's. Some hold UTC, which shows where today's would lie ahead of now.
std::int64_t SavedLocalMoment::get() {
    const std::int64_t clock = momentIn(text);
    if (clock == 0) return 0;
    if (!minutesAhead.isStored()) {
        const int today = localOffsetMinutes();
        minutesAhead = clock - today * minute > deviceMilliseconds() ? 0 : today;
    }
    return clock - minutesAhead * minute;
}

void SavedLocalMoment::set(std::int64_t milliseconds) {
    minutesAhead = localOffsetMinutes();
    text = std::to_string(ticksAt(milliseconds + minutesAhead * minute));
}

std::int64_t leftOf(std::int64_t wait, std::int64_t end, std::int64_t now) {
    return end - now > 3 * wait ? 0 : std::clamp<std::int64_t>(end - now, 0, wait);
}
