#include "base/Utility.h"

#include "base/Globals.h"
#include "core/json.h"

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

static std::string withUnits(std::int64_t seconds) {
    if (seconds <= 0) return "00m 00s";
    const std::int64_t days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    if (days > 0) return *format("{0}d {1}h {2}m", {days, hours, minutes});
    if (hours > 0) return *format("{0}h {1}m {2}s", {hours, minutes, seconds % 60});
    if (minutes > 0) return *format("{0}m {1}s", {minutes, seconds % 60});
    return *format("00m {0}s", {seconds});
}

// In the player's words for d, h, m and s.
std::string Utility::FormattedTime(std::int64_t seconds) {
    std::string text;
    for (const char sign : withUnits(seconds)) {
        const std::string unit = Globals::GetText(std::string("UI_Left_") + sign);
        text += unit.empty() ? std::string(1, sign) : unit;
    }
    return text;
}

// Each path becomes a record of records, and is read like one from a scene.
void Utility::SetExperimentProperties(Component& object, const std::string& json, bool experimentEnded) {
    Json changes;
    if (!parseJson(json, "experiment", changes) || !changes.is_object()) return;
    for (const auto& [path, values] : changes.items()) {
        if (path.empty() || !values.is_array() || values.size() != 2) continue;
        Json record = values[experimentEnded ? 0 : 1];
        std::string rest = path;
        for (auto cut = rest.rfind('^'); cut != rest.npos; cut = rest.rfind('^')) {
            record = Json{{rest.substr(cut + 1), record}};
            rest.resize(cut);
        }
        record = Json{{rest, record}};
        DataIn::Document document{.file = "experiment"};
        document.isForeign = true;   // servers send numbers as texts
        object.type().layout().read(&object, DataIn(&record, document));
    }
}
