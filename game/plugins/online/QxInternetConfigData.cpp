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
    std::istringstream names(deployment("timeServers"));
    return {std::istream_iterator<std::string>(names), {}};
}

QxInternetConfigData QxInternetConfigData::read(const std::string& json) {
    const QxInternetConfigData usual = GetDefaultData();
    QxInternetConfigData config = QxJsonHelper::Deserialize<QxInternetConfigData>(json, fileName).value_or(usual);
    for (const auto number : {&QxInternetConfigData::maxUpdateIntervalInMillis, &QxInternetConfigData::timeoutInMillis,
                              &QxInternetConfigData::updateIntervalInMillisIfNotReachable})
        if (config.*number <= 0) config.*number = usual.*number;
    if (config.timeServersList.empty()) config.timeServersList = usual.timeServersList;
    return config;
}

bool QxInternetConfigData::IsHttpCodeValid(int httpCode) const {
    return std::find(invalidHttpCodes.begin(), invalidHttpCodes.end(), httpCode) == invalidHttpCodes.end();
}
