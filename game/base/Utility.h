#pragma once

#include "engine.h"
#include "plugins/core/Util.h"

// Everyday tools of the screens and offers.
struct Utility {
    // Decimal numbers; what is none, or too large, gives the other value.
    static int ParseStrToInt(const std::string& value, int otherwise);
    static std::int64_t ParseStrToInt64(const std::string& value, std::int64_t otherwise);
    static float ParseStrToFloat(const std::string& value, float otherwise);

    static std::int64_t ConvertToUnixTimestamp(DateTime date);   // whole seconds since 1970
    static std::string FormattedTime(std::int64_t seconds);      // left: "2d 3h 4m", "3h 4m 5s", "4m 5s", "00m 5s"

    // Tries out other values: {"forwardSpeeds^loop": [value afterwards, value meanwhile]}. Anything else is passed
    // over.
    static void SetExperimentProperties(engine::Component& object, const std::string& json, bool experimentEnded);
};
