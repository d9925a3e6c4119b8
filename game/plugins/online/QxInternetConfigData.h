// Which servers tell the time, and how often they are asked.
#pragma once

#include "engine.h"

struct QxInternetConfigData {
    static constexpr const char* fileName = "qx_internet_check_config.json";

    FIELD(int, maxUpdateIntervalInMillis);   // the wait between good polls grows up to here
    FIELD(int, timeoutInMillis);             // of one request
    FIELD(int, updateIntervalInMillisIfNotReachable);
    FIELD(std::vector<std::string>, timeServersList);   // "http..." is asked for its Date, others are NTP hosts
    FIELD(std::vector<int>, invalidHttpCodes);          // they mean "not connected"

    static QxInternetConfigData GetDefaultData();
    static std::vector<std::string> GetDefaultServerList();      // the deployment's
    static QxInternetConfigData read(const std::string& json);   // with the defaults for all that makes no sense
    bool IsHttpCodeValid(int httpCode) const;
};
