// Packed texts, times and values. Util.files.cpp has the files.
#include "plugins/core/Util.h"

#include "plugins/core/Codec.h"
#include "plugins/core/QxPluginsLogs.h"

#include "engine.h"

#include <algorithm>
#include <array>

namespace chrono = std::chrono;

namespace {

constexpr std::array<std::string_view, 7> dayNames = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                      "Thursday", "Friday", "Saturday"};
constexpr std::array<std::string_view, 12> monthNames = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                         "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

std::optional<std::string> told(std::optional<std::string> text, const char* failure) {
    if (!text) QxPluginsLogs::LogException(std::runtime_error(failure));
    return text;
}

template<class Converted> auto converted(const Value& value, const Converted& result) {
    if (!result) throw std::invalid_argument("\"" + value.text() + "\" is of another kind");
    return *result;
}

template<class Number> Number numberFrom(const std::string& value, Number defaultValue, const char* who) {
    if (value.empty()) return defaultValue;
    const auto number = parseNumber<Number>(value);
    if (!number) QxPluginsLogs::Log("Qx_Util.{0}->>Exception: no number: {1}", who, value);
    return number.value_or(defaultValue);
}

}   // namespace

// Packed texts.

std::optional<std::string> Util::DecompressBytes(std::string_view compressedBytes) {
    return told(decompress(compressedBytes), "no whole zlib data");
}

std::optional<std::string> Util::DecompressToString(std::string_view compressedBase64String) {
    if (compressedBase64String.empty()) return {};
    return told(decode(compressedBase64String, {.base64 = true, .zlib = true}), "no Base64 text of zlib data");
}

std::optional<std::string> Util::CompressToString(std::string_view data) {
    if (data.empty()) return {};
    return encode(data, {.base64 = true, .zlib = true});
}

std::string Util::GenerateMD5FromString(std::string_view input) {
    std::string ascii;
    for (const char letter : input)
        if ((letter & 0xc0) != 0x80) ascii += letter & 0x80 ? '?' : letter;   // one for all bytes of a letter
    return md5(ascii);
}

// Time.

std::string Calendar::weekdayName() const { return std::string(dayNames[std::size_t(weekday)]); }

DateTime Util::UtcNow() { return DateTime(chrono::milliseconds(utcMilliseconds())); }
DateTime Util::Now() { return UtcNow() + chrono::minutes(localOffsetMinutes()); }

Calendar Util::GetCalendar(DateTime time) {
    const auto day = chrono::floor<chrono::days>(time);
    const chrono::year_month_day date(day);
    const chrono::hh_mm_ss clock(time - day);
    return {int(date.year()),
            int(unsigned(date.month())),
            int(unsigned(date.day())),
            int(chrono::weekday(day).c_encoding()),
            int(clock.hours().count()),
            int(clock.minutes().count()),
            int(clock.seconds().count()),
            int(clock.subseconds().count() / 1000)};
}

std::int64_t Util::GetMilliSeconds(DateTime time) {
    return chrono::duration_cast<chrono::milliseconds>(time.time_since_epoch()).count();
}

DateTime Util::GetDateFromMillis(double milliseconds) {
    constexpr double farthest = 9e14;   // what a DateTime can hold: some 28,000 years
    return DateTime(DateTime::duration(std::int64_t(std::clamp(milliseconds, -farthest, farthest) * 1e4)));
}

DateTime Util::GetDateFromMillis(const std::string& milliseconds) {
    return GetDateFromMillis(parseNumber<double>(milliseconds).value_or(0));
}

std::int64_t Util::GetMillisFromServerTime(const std::string& time) {
    char dayName[4] = "", monthName[4] = "";
    unsigned day = 0, year = 0, hour = 0, minute = 0, second = 0;
    int end = 0;
    std::sscanf(time.c_str(), "%3s, %2u %3s %4u %2u:%2u:%2u GMT%n", dayName, &day, monthName, &year, &hour, &minute,
                &second, &end);
    const auto month = std::find(monthNames.begin(), monthNames.end(), std::string_view(monthName));
    const auto date = chrono::year(int(year)) / int(month - monthNames.begin() + 1) / int(day);
    const bool fits = end == 29 && time.size() == 29 && date.ok() && hour < 24 && minute < 60 && second < 60 &&
                      dayNames[chrono::weekday(date).c_encoding()].starts_with(dayName);
    if (fits)
        return GetMilliSeconds(chrono::sys_days(date) + chrono::hours(hour) + chrono::minutes(minute) +
                               chrono::seconds(second));
    QxPluginsLogs::LogException(std::runtime_error("no server time: " + time));
    return 0;
}

std::string Util::GetTimestamp() {
    const Calendar now = GetCalendar(Now());
    char text[32];
    std::snprintf(text, sizeof text, "%04d%02d%02d%02d%02d%02d%04d", now.year, now.month, now.day, now.hour, now.minute,
                  now.second, now.tenThousandths);
    return text;
}

std::string Util::GetTimeStampWithDate() {
    const Calendar now = GetCalendar(Now());
    return *format("{0}_{1}_{2}_{3}", {now.day, now.hour, now.minute, now.second});
}

// Members of a JSON record.

Value Util::GetObjectFromJson(const Value& jsonData, const std::string& key, const Value& defValue) {
    const Value* value = jsonData.find(key);
    return value ? *value : defValue;
}

std::string Util::GetStringFromJson(const Value& jsonData, const std::string& key, const std::string& defValue) {
    const std::string text = GetValueFromDictonary(jsonData, key).value_or("");
    return text.empty() ? defValue : text;
}

int Util::GetIntFromJson(const Value& jsonData, const std::string& key, int defValue) {
    const Value* value = jsonData.find(key);
    return value ? converted(*value, value->toInt()) : defValue;
}

float Util::GetFloatFromJson(const Value& jsonData, const std::string& key, float defValue) {
    const Value* value = jsonData.find(key);
    return value ? float(converted(*value, value->toDouble())) : defValue;
}

std::int64_t Util::GetLongFromJson(const Value& jsonData, const std::string& key, std::int64_t defValue) {
    const Value* value = jsonData.find(key);
    return value ? converted(*value, value->as<std::int64_t>()) : defValue;
}

bool Util::GetBoolFromJson(const Value& jsonData, const std::string& key, bool defValue) {
    const Value* value = jsonData.find(key);
    return value ? value->toBool().value_or(defValue) : defValue;
}

std::optional<std::string> Util::GetValueFromDictonary(const Value& jsonData, const std::string& key) {
    const Value* value = jsonData.find(key);
    return value && !value->isNone() ? std::optional(value->text()) : std::nullopt;
}

// Texts to numbers.

int Util::ConvertStringToInt(const std::string& value, int defaultValue) {
    return numberFrom(value, std::int32_t(defaultValue), "ConvertStringToInt");
}

std::int64_t Util::ConvertStringToLong(const std::string& value, std::int64_t defaultValue) {
    return numberFrom(value, defaultValue, "ConvertStringToLong");
}

double Util::ConvertStringToDouble(const std::string& value, double defaultValue) {
    return parseNumber<double>(value).value_or(defaultValue);
}

bool Util::IsNetworkAvailable() { return app().online; }
