/*
 * Loads the game's ids and service addresses from one JSON file on first use and answers questions
 * about them. The getters for ids, analytics and missing services all go through GetInstance, so
 * whichever is called first does the loading. The table of addresses ties each field to a service
 * in plain words, from which ServicesWithoutAddress finds out what stays off.
 */
#include "plugins/core/ProjectManager.h"

#include "core/letters.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxJsonHelper.h"

#include <algorithm>

static const std::string folder = "VelmoraGamesData/qx_plugins_config_info/";

// The middle entry is a pointer to a member, so a loop can read that field from the loaded
// instance. A new address needs a row here to count in ServicesWithoutAddress.
const std::vector<ProjectManager::Address> ProjectManager::addresses = {
    {"qxaCheckUrl", &ProjectManager::qxaCheckUrl, "analytics"},
    {"pricingToolUrl", &ProjectManager::pricingToolUrl, "prices"},
    {"pricingToolUrl_v2", &ProjectManager::pricingToolUrl_v2, "prices"},
    {"gameVariableApiUrl", &ProjectManager::gameVariableApiUrl, "remote configuration"},
    {"inboxSystemUrl", &ProjectManager::inboxSystemUrl, "inbox"},
    {"qrCodeUrlDomain", &ProjectManager::qrCodeUrlDomain, "QR codes"},
    {"countryUrl", &ProjectManager::countryUrl, "country"},
    {"newsFeedPluginUrl", &ProjectManager::newsFeedPluginUrl, "news"},
    {"currencyUrl", &ProjectManager::currencyUrl, "currencies"},
    {"tickerSystemUrl", &ProjectManager::tickerSystemUrl, "ticker"},
    {"pushNotificationUrl", &ProjectManager::pushNotificationUrl, "push notifications"},
    {"liveEventsUrl", &ProjectManager::liveEventsUrl, "live events"},
    {"qxaSendUrlDefaultAndroid", &ProjectManager::qxaSendUrlDefaultAndroid, "analytics"},
    {"qxaSendUrlDefaultiOS", &ProjectManager::qxaSendUrlDefaultiOS, "analytics"},
    {"leaderboardUrl", &ProjectManager::leaderboardUrl, "leaderboard"},
};

ProjectManager& ProjectManager::GetInstance() {
    if (!instance) {
        const std::string file = folder + GetFileName();
        auto read = QxJsonHelper::Deserialize<ProjectManager>(Util::ReadFileFromResourceFolder_Bytes(file), file);
        if (!read) logProblem("Game Id and Urls json file in not properly placed inside resource folder");
        // Without a readable file the ids and addresses stay empty, and as instance is set all the
        // same, the reading isn't tried again.
        instance = std::make_shared<ProjectManager>(read.value_or(ProjectManager()));
        instance->platform = DeviceInfoManager::GetPlatform();
    }
    return *instance;
}

std::string ProjectManager::GetFileName() {
    // Of several matches the last one wins; without a match the name stays empty. The search
    // starts behind the folder's own name.
    std::string name;
    for (const std::string& path : Util::ResourcesIn(folder))
        if (path.find("qx_game_info", folder.size()) != path.npos) name = path.substr(folder.size()) + ".json";
    QxPluginsLogs::LogImportant("FileName: " + name);
    return name;
}

std::string ProjectManager::GameId() {
    const ProjectManager& project = GetInstance();
    switch (project.platform) {
        case Plateform::Android: return project.gameIdAndroid;
        case Plateform::IOS: return project.gameIdIOS;
        case Plateform::Amazon: return project.gameIdAmazon;
        case Plateform::TVOS_IOS: return project.gameIdTVOS;
        case Plateform::TIZEN: return project.gameIdTizen;
        case Plateform::None: break;
    }
    // Reached for Plateform::None. An id that is empty in the file is returned as it is.
    throw std::runtime_error("Please assign Plateform in QxPluginManager Script");
}

std::string ProjectManager::PlatformIndependentGameId() {
    return inSmallLetters(GetInstance().platformIndependentGameId);
}

std::string ProjectManager::GetDefaultUrlToSendQxA() {
    const ProjectManager& project = GetInstance();
    std::string address, page;
    switch (project.platform) {
        case Plateform::Android: address = project.qxaSendUrlDefaultAndroid, page = "data_android1.0.php"; break;
        case Plateform::IOS: address = project.qxaSendUrlDefaultiOS, page = "data3.0.php"; break;
        case Plateform::Amazon: page = "data_amazon1.0.php"; break;
        case Plateform::TVOS_IOS: page = "dataiostv3.0.php"; break;
        case Plateform::TIZEN: break;
        case Plateform::None: throw std::runtime_error("Please assign Plateform in QxPluginManager Script");
    }
    // An address from the file is used whole. Otherwise base and page are joined as they are: "x/"
    // on Amazon gives "x/data_amazon1.0.php", so the base must bring its own slash. Tizen has no
    // page and gets the base alone.
    if (const std::string base = deployment("analyticsAddress"); address.empty() && !base.empty())
        address = base + page;
    QxPluginsLogs::LogImportant("Default Url for QxA Event Send=" + address);
    return address;
}

std::string ProjectManager::ServicesWithoutAddress() {
    // A service is off only when all its rows are empty: with just pricingToolUrl_v2 filled,
    // prices are on.
    const auto isOff = [](std::string_view service) {
        return std::ranges::all_of(addresses, [service](const Address& one) {
            return one.service != service || (GetInstance().*one.address).empty();
        });
    };
    std::string names;
    // The search in names keeps a service with several rows from being listed twice. It also finds
    // parts of words, so no service's name may be contained in another's.
    for (const Address& one : addresses)
        if (isOff(one.service) && names.find(one.service) == names.npos)
            names += (names.empty() ? "" : ", ") + std::string(one.service);
    return names;
}
