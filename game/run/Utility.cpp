#include "run/Utility.h"

int Utility::ParseStrToInt(const std::string& value, int otherwise) {
    return parseNumber<std::int32_t>(value).value_or(otherwise);
}

std::int64_t Utility::ParseStrToInt64(const std::string& value, std::int64_t otherwise) {
    return parseNumber<std::int64_t>(value).value_or(otherwise);
}

float Utility::ParseStrToFloat(const std::string& value, float otherwise) {
    return float(parseNumber<double>(value).value_or(otherwise));
}

std::int64_t Utility::ConvertToUnixTimestamp(DateTime date) {
    return std::chrono::floor<std::chrono::seconds>(date).time_since_epoch().count();
}

std::string Utility::FormattedTime(std::int64_t seconds) {
    if (seconds <= 0) return "00m 00s";
    const std::int64_t days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    if (days > 0) return *format("{0}d {1}h {2}m", {days, hours, minutes});
    if (hours > 0) return *format("{0}h {1}m {2}s", {hours, minutes, seconds % 60});
    if (minutes > 0) return *format("{0}m {1}s", {minutes, seconds % 60});
    return *format("00m {0}s", {seconds});
}
