#include "phone/DeviceClock.h"

#include "phone/Phone.h"

#include <algorithm>

namespace {

std::int64_t factNamed(const char* name) {
    const std::string text = Phone::current().facts.getText(name);
    return text.empty() ? 0 : std::atoll(text.c_str());
}

void note(const char* name, std::int64_t value) { Phone::current().facts.set(name, std::to_string(value)); }

constexpr const char *start = "clock counts from start", *origin = "clock at that start", *latest = "clock at least",
                     *wall = "wall clock then";
constexpr std::int64_t minute = 60000, year = 365 * 24 * 60 * minute;
constexpr std::int64_t in2025 = 1'735'689'600'000;   // who tells an earlier date has an empty battery

// After a new start of the machine only the wall clock knows how long it was off. While it lies behind what was seen
// here, one of the two is wrong: then it tells no more than how much has passed since. Where that leads decades away
// from a wall clock that knows the date, it was this one.
std::int64_t timeAfterStart(std::int64_t seen) {
    const std::int64_t now = utcMilliseconds(), before = Phone::current().facts.has(wall) ? factNamed(wall) : seen;
    if (now >= seen) return now;
    const std::int64_t later = seen + std::max<std::int64_t>(now - before, 0);
    return now >= in2025 && later - now > 10 * year ? now : later;
}

}   // namespace

std::int64_t deviceMilliseconds() {
    Settings& facts = Phone::current().facts;
    const Uptime uptime = machineUptime();
    const bool hasStarted = facts.getText(start) != uptime.start;
    const std::int64_t seen = hasStarted ? timeAfterStart(factNamed(latest)) : factNamed(latest);
    if (hasStarted) {
        note(origin, seen - uptime.milliseconds);
        facts.set(start, uptime.start);
    }
    const std::int64_t now = std::max(factNamed(origin) + uptime.milliseconds, seen);
    if (hasStarted || now - seen >= minute) {
        note(latest, now);
        note(wall, utcMilliseconds());
        facts.saveQuickly();
    }
    return now;
}
