#pragma once

#include "plugins/core/DeviceInfoManager.h"

#include <memory>

// The game's ids and the addresses of all services, from data/VelmoraGamesData/qx_plugins_config_info/. A service
// without an address stays off.
struct ProjectManager {
    FIELD(std::string, gameName);
    FIELD(std::string, gameIdAndroid);
    FIELD(std::string, gameIdIOS);
    FIELD(std::string, gameIdAmazon);
    FIELD(std::string, gameIdTizen);
    FIELD(std::string, gameIdTVOS);
    FIELD(std::string, platformIndependentGameId);
    FIELD(std::string, androidProjectId);

    FIELD(std::string, qxaCheckUrl);
    FIELD(std::string, qxaSendUrlDefaultAndroid);
    FIELD(std::string, qxaSendUrlDefaultiOS);
    FIELD(std::string, pricingToolUrl);
    FIELD(std::string, pricingToolUrl_v2);
    FIELD(std::string, gameVariableApiUrl);
    FIELD(std::string, inboxSystemUrl);
    FIELD(std::string, qrCodeUrlDomain);
    FIELD(std::string, countryUrl);
    FIELD(std::string, newsFeedPluginUrl);
    FIELD(std::string, currencyUrl);
    FIELD(std::string, tickerSystemUrl);
    FIELD(std::string, pushNotificationUrl);
    FIELD(std::string, leaderboardUrl);
    FIELD(std::string, liveEventsUrl);

    Plateform platform = Plateform::None;   // of the phone, whatever the file says

    struct Address {
        std::string_view name;
        std::string ProjectManager::*address;
        std::string_view service;   // in plain words; several addresses may serve one
    };
    static const std::vector<Address> addresses;

    static ProjectManager& GetInstance();   // read on first use
    static std::string GetFileName();       // of the file with all this
    static std::string GameId();            // on this phone
    static std::string PlatformIndependentGameId();
    static std::string GetDefaultUrlToSendQxA();   // where analytics go; empty: nowhere
    static std::string ServicesWithoutAddress();   // "prices, news"

    STATIC(std::shared_ptr<ProjectManager>, instance);
};
