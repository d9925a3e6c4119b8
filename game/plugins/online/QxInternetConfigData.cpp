/*
 * Holds the settings of the internet watch and walks through its list of time servers. The
 * position in the list and the failure counts belong to the object, so each copy goes its own way.
 */
#include "plugins/online/QxInternetConfigData.h"

#include "plugins/core/Deployment.h"
#include "plugins/core/QxJsonHelper.h"

#include <iterator>
#include <sstream>

QxInternetConfigData QxInternetConfigData::GetDefaultData() {
    QxInternetConfigData config;
    config.maxUpdateIntervalInMillis = 20000;
    config.timeoutInMillis = 5000;
    config.updateIntervalInMillisIfNotReachable = 3000;
    config.timeServersList = GetDefaultServerList();
    config.invalidHttpCodes = {400, 401, 404, 408, 410, 444, 451, 502, 504};
    return config;
}

std::vector<std::string> QxInternetConfigData::GetDefaultServerList() {
    // Names are separated by white space; a blank entry gives an empty list, with which no watch
    // starts.
    std::istringstream names(deployment("timeServers"));
    return {std::istream_iterator<std::string>(names), {}};
}

std::string QxInternetConfigData::GetFirstServer() {
    lastServerIndex = 0;
    return timeServersList.empty() ? "" : timeServersList.front();
}

std::string QxInternetConfigData::GetNextServer() {
    ++lastServerIndex;
    // With three servers the index goes 0, 1, 2, then 3 is out of range and the round begins again
    // at 0.
    return lastServerIndex < timeServersList.size() ? timeServersList[lastServerIndex] : GetFirstServer();
}

void QxInternetConfigData::BlackListServer(const std::string& serverName) {
    int& count = serverFailureCountDict[serverName];
    // After 1000 the count goes back to 1, so a server counts as blacklisted at its 1000th
    // failure, then at its 2000th, and not in between.
    count = count >= MAX_RETRY_TO_BLACK_LIST ? 1 : count + 1;
}

bool QxInternetConfigData::IsServerBlackListed(const std::string& serverName) const {
    const auto count = serverFailureCountDict.find(serverName);
    return count != serverFailureCountDict.end() && count->second >= MAX_RETRY_TO_BLACK_LIST;
}

QxInternetConfigData QxInternetConfigData::read(const std::string& json) {
    const QxInternetConfigData usual = GetDefaultData();
    // Unreadable JSON gives the defaults as a whole; readable JSON has its numbers and server list
    // mended one by one.
    QxInternetConfigData config = QxJsonHelper::Deserialize<QxInternetConfigData>(json, fileName).value_or(usual);
    for (const auto number : {&QxInternetConfigData::maxUpdateIntervalInMillis, &QxInternetConfigData::timeoutInMillis,
                              &QxInternetConfigData::updateIntervalInMillisIfNotReachable})
        if (config.*number <= 0) config.*number = usual.*number;
    if (config.timeServersList.empty()) config.timeServersList = usual.timeServersList;
    return config;
}

// A request without an answer is reported as 404, so that code must stay in the list for a dead
// line to count as not connected.
bool QxInternetConfigData::IsHttpCodeValid(int httpCode) const {
    return std::find(invalidHttpCodes.begin(), invalidHttpCodes.end(), httpCode) == invalidHttpCodes.end();
}
