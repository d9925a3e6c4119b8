// Packed texts, times, values and phones. Util.files.cpp has the files.
#include "plugins/core/Util.h"

#include "plugins/core/Codec.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"

#include "core/work_time.h"

#include <algorithm>
#include <array>

namespace chrono = std::chrono;

namespace {

// In the order of c_encoding, where Sunday is 0, so a weekday's number is its index.
constexpr std::array<std::string_view, 7> dayNames = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                      "Thursday", "Friday", "Saturday"};
constexpr std::array<std::string_view, 12> monthNames = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                         "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

// Hands the result on unchanged and only logs when there is none, so callers still see the
// failure.
std::optional<std::string> told(std::optional<std::string> text, const char* failure) {
    if (!text) QxPluginsLogs::LogException(std::runtime_error(failure));
    return text;
}

// Turns a member of the wrong kind into an exception. A missing member doesn't come here, since
// the callers answer it with their default before.
template<class Converted> auto converted(const Value& value, const Converted& result) {
    if (!result) throw std::invalid_argument("\"" + value.text() + "\" is of another kind");
    return *result;
}

struct Watch {
    // 0 stands for a timer that was never started. There is one timer for all: starting again
    // overwrites it, and stopping leaves it, so a second stop measures from the same start.
    STATIC(double, start) = 0;
};

}   // namespace

// Packed texts.

std::optional<std::string> Util::DecompressBytes(std::string_view compressedBytes) {
    return told(decompress(compressedBytes), "no whole zlib data");
}

std::optional<std::string> Util::DecompressToString(std::string_view compressedBase64String) {
    // Empty input gives nothing, without the log line that damaged data causes.
    if (compressedBase64String.empty()) return {};
    return told(decode(compressedBase64String, {.base64 = true, .zlib = true}), "no Base64 text of zlib data");
}

std::optional<std::string> Util::CompressToString(std::string_view data) {
    if (data.empty()) return {};
    return encode(data, {.base64 = true, .zlib = true});
}

std::string Util::GenerateMD5FromString(std::string_view input) {
    std::string ascii;
    // Bytes of the form 10xxxxxx continue a letter and are skipped; the byte that starts such a
    // letter becomes '?'. So "é", in UTF-8 the bytes C3 A9, is hashed as a single '?'.
    for (const char letter : input)
        if ((letter & 0xc0) != 0x80) ascii += letter & 0x80 ? '?' : letter;   // one for all bytes of a letter
    return md5(ascii);
}

// A missing or empty file gives the MD5 of no bytes, as ReadAllBytes answers both with an empty
// text.
std::string Util::GenerateMD5(const std::string& filePath) { return md5(ReadAllBytes(filePath)); }

// Time.

std::string Calendar::weekdayName() const { return std::string(dayNames[std::size_t(weekday)]); }

DateTime Util::UtcNow() { return DateTime(chrono::milliseconds(utcMilliseconds())); }
// Local time in the same type as UTC: with an offset of 120 minutes 10:00 becomes 12:00.
// GetMilliSeconds of it is shifted by as much.
DateTime Util::Now() { return UtcNow() + chrono::minutes(localOffsetMinutes()); }

Calendar Util::GetCalendar(DateTime time) {
    // floor, not a cast toward zero, so times before 1970 work: one second before it falls on 31
    // December 1969 at 23:59:59.
    const auto day = chrono::floor<chrono::days>(time);
    const chrono::year_month_day date(day);
    const chrono::hh_mm_ss clock(time - day);
    // The last member counts ten-thousandths of a second. A tick is 100 ns, so half a second is
    // 5,000,000 ticks and gives 5000.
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
    // A millisecond has 10,000 ticks, so 1500 becomes 15,000,000. The clamp keeps the product
    // within 9e18, under the 9.22e18 or so that std::int64_t can hold.
    return DateTime(DateTime::duration(std::int64_t(std::clamp(milliseconds, -farthest, farthest) * 1e4)));
}

DateTime Util::GetDateFromMillis(const std::string& milliseconds) {
    return GetDateFromMillis(parseNumber<double>(milliseconds).value_or(0));
}

std::int64_t Util::GetMillisFromServerTime(const std::string& time) {
    char dayName[4] = "", monthName[4] = "";
    unsigned day = 0, year = 0, hour = 0, minute = 0, second = 0;
    int end = 0;
    // %n is reached only if all before it matched, GMT included; else end stays 0 and the check
    // below fails. Widths of 3 leave room for the closing zero in the arrays.
    std::sscanf(time.c_str(), "%3s, %2u %3s %4u %2u:%2u:%2u GMT%n", dayName, &day, monthName, &year, &hour, &minute,
                &second, &end);
    // An unknown name is found at the end and becomes month 13, which date.ok() refuses.
    const auto month = std::find(monthNames.begin(), monthNames.end(), std::string_view(monthName));
    const auto date = chrono::year(int(year)) / int(month - monthNames.begin() + 1) / int(day);
    // Takes exactly 29 characters, as in "Thu, 01 Jan 1970 00:00:10 GMT", which gives 10000.
    // date.ok() has to stand before the weekday, which only a valid date has.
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
    // Fixed widths make 18 digits that sort by time: 7:08:09.1234 on 5 March 2024 is
    // 202403050708091234.
    std::snprintf(text, sizeof text, "%04d%02d%02d%02d%02d%02d%04d", now.year, now.month, now.day, now.hour, now.minute,
                  now.second, now.tenThousandths);
    return text;
}

std::string Util::GetTimeStampWithDate() {
    const Calendar now = GetCalendar(Now());
    // No leading zeros, month or year: 7:08:09 on the 5th gives 5_7_8_9. Four values fill four
    // places, so format has a result.
    return *format("{0}_{1}_{2}_{3}", {now.day, now.hour, now.minute, now.second});
}

void Util::StartProcessWatchTimer() { Watch::start = workMs(CLOCK_MONOTONIC); }

void Util::StopProcessWatchTimer(const std::string& logMsg) {
    if (Watch::start == 0) return;
    QxPluginsLogs::Log("{0}, TimeTake (Milis): {1}", logMsg, int(workMs(CLOCK_MONOTONIC) - Watch::start));
}

// Members of a JSON record.

Value Util::GetObjectFromJson(const Value& jsonData, const std::string& key, const Value& defValue) {
    const Value* value = jsonData.find(key);
    // A member that is there is returned even if it holds none; the default is for a missing one.
    return value ? *value : defValue;
}

std::string Util::GetStringFromJson(const Value& jsonData, const std::string& key, const std::string& defValue) {
    // Missing, none and empty text all end in the default.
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
    // Unlike the number getters this one doesn't throw: a value of another kind gives the default.
    return value ? value->toBool().value_or(defValue) : defValue;
}

std::optional<std::string> Util::GetValueFromDictonary(const Value& jsonData, const std::string& key) {
    const Value* value = jsonData.find(key);
    return value && !value->isNone() ? std::optional(value->text()) : std::nullopt;
}

// Texts to numbers.

template<class T> T Util::ConvertStringTo(const std::string& value, T defaultValue) {
    // Empty text takes the default silently; text that can't be converted takes it with a log
    // line.
    if (value.empty()) return defaultValue;
    const auto converted = Value(value).to<T>();
    if (!converted) QxPluginsLogs::Log("Qx_Util.ConvertStringTo->>Exception: of another kind: {0}", value);
    return converted.value_or(defaultValue);
}
// The template's body stands in a .cpp file, so a further type has to be added here or callers
// elsewhere won't link.
template bool Util::ConvertStringTo(const std::string&, bool);
template std::int32_t Util::ConvertStringTo(const std::string&, std::int32_t);
template std::int64_t Util::ConvertStringTo(const std::string&, std::int64_t);
template float Util::ConvertStringTo(const std::string&, float);
template double Util::ConvertStringTo(const std::string&, double);
template std::string Util::ConvertStringTo(const std::string&, std::string);

int Util::ConvertStringToInt(const std::string& value, int defaultValue) {
    return ConvertStringTo(value, defaultValue);
}

std::int64_t Util::ConvertStringToLong(const std::string& value, std::int64_t defaultValue) {
    return ConvertStringTo(value, defaultValue);
}

double Util::ConvertStringToDouble(const std::string& value, double defaultValue) {
    return ConvertStringTo(value, defaultValue);
}

// Network and phones.

bool Util::IsNetworkAvailable() { return app().online; }

static bool isListed(const std::string& file) {
    if (DeviceInfoManager::GetPlatform() != Plateform::IOS) return false;
    const std::string text = Util::ReadFileFromResourceFolder("VelmoraGamesData/qx_plugins_config_info/" + file);
    const std::string model = DeviceInfoManager::GetDeviceModel();
    // An entry may match anywhere in the model's name, with case: "iPhone8," matches "iPhone8,1".
    // A list that can't be read counts as empty.
    const bool listed = std::ranges::any_of(
        QxJsonHelper::Deserialize<std::vector<std::string>>(text, file).value_or(std::vector<std::string>()),
        [&](const std::string& part) { return model.find(part) != model.npos; });
    QxPluginsLogs::Log("{0}->>Model Number: {1}, is listed: {2}", file, model, listed);
    return listed;
}

bool Util::isDeviceUnsupported() { return isListed("blocked_ios_devices.json"); }
bool Util::isLowEndDevice() { return isListed("low_end_ios_devices.json"); }
