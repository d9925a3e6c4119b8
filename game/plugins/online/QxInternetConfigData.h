// Which servers tell the time, and how often they are asked.
#pragma once

#include "engine.h"

#include <map>

struct QxInternetConfigData {
    static constexpr const char* fileName = "qx_internet_check_config.json";
    static constexpr int MAX_RETRY_TO_BLACK_LIST = 1000;

    FIELD(int, maxUpdateIntervalInMillis);   // the wait between good polls grows up to here
    FIELD(int, timeoutInMillis);             // of one request
    FIELD(int, updateIntervalInMillisIfNotReachable);
    FIELD(std::vector<std::string>, timeServersList);   // "http..." is asked for its Date, others are NTP hosts
    FIELD(std::vector<int>, invalidHttpCodes);          // they mean "not connected"

    static QxInternetConfigData GetDefaultData();
    static std::vector<std::string> GetDefaultServerList();      // the deployment's
    static QxInternetConfigData read(const std::string& json);   // with the defaults for all that makes no sense
    static bool isWebServer(const std::string& server) { return server.starts_with("http"); }
    bool IsHttpCodeValid(int httpCode) const;

    std::string GetFirstServer();   // begins a round through the list
    std::string GetNextServer();    // after the last one the first again

    // Counts a server's failures. It is asked all the same: maybe the phone was without a network.
    void BlackListServer(const std::string& serverName);
    bool IsServerBlackListed(const std::string& serverName) const;

private:
    std::size_t lastServerIndex = 0;
    std::map<std::string, int> serverFailureCountDict;
};
