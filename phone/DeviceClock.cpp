#include "phone/DeviceClock.h"

#include "phone/Phone.h"

#include <algorithm>

namespace {

std::int64_t factNamed(const char* name) {
    const std::string text = Phone::current().facts.getText(name);
    return text.empty() ? 0 : std::atoll(text.c_str());
}

void note(const char* name, std::int64_t value) { Phone::current().facts.set(name, std::to_string(value)); }

constexpr const char *start = "clock counts from start", *origin = "clock at that start", *latest = "clock at least";
constexpr std::int64_t minute = 60000;

}   // namespace

std::int64_t deviceMilliseconds() {
    Settings& facts = Phone::current().facts;
    const Uptime uptime = machineUptime();
    const std::int64_t seen = factNamed(latest);
    if (facts.getText(start) != uptime.start) {
        facts.set(start, uptime.start);
        note(origin, std::max(utcMilliseconds(), seen) - uptime.milliseconds);
    }
    const std::int64_t now = std::max(factNamed(origin) + uptime.milliseconds, seen);
    if (now - seen >= minute) {
        note(latest, now);
        facts.saveQuickly();
    }
    return now;
}
