// Which servers tell the time, and how often they are asked.
#pragma once

#include "engine.h"

#include <set>

struct QxInternetConfigData {
    static constexpr const char* fileName = "qx_internet_check_config.json";

    FIELD(int, maxUpdateIntervalInMillis) = 20000;   // the wait between good polls grows up to here
    FIELD(int, timeoutInMillis) = 5000;              // of one request
    FIELD(int, updateIntervalInMillisIfNotReachable) = 3000;
    FIELD(std::vector<std::string>, timeServersList);   // "http..." is asked for its Date, others are NTP hosts
    FIELD(std::vector<int>, invalidHttpCodes) = {400, 401, 404, 408, 410, 444, 451, 502, 504};   // "not connected"

    static QxInternetConfigData GetDefaultData();
    static std::vector<std::string> GetDefaultServerList();
    static QxInternetConfigData read(const std::string& json);   // with the defaults for all that makes no sense
    bool IsHttpCodeValid(int httpCode) const;
};
