/*
 * Connects the game to the native library, whose functions start with an underscore. Creating the
 * component hands over the debug flag, the Android context, the config files and the saved user
 * id; analytics are started separately by InitializeQxAnalytics. After that, events and the game's
 * pauses, resumes and end are passed on. In the editor the native library isn't called.
 */
#include "plugins/core/QxPluginsCPPManager.h"

#include "phone/qxplugins.h"
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"

#include <algorithm>

COMPONENT(QxPluginsCPPManager);

// The user id is stored under this key, so changing the text would lose the ids already on
// players' phones.
static constexpr const char* userIdKey = "QX_PLUGINS_PB_USER_ID_FOR_QXA";

static std::string configFile(const std::string& name) {
    return Util::ReadFileFromResourceFolder("VelmoraGamesData/qx_plugins_config_info/" + name);
}

void QxPluginsCPPManager::Initialize() {
    if (!_instance) makeObject("QxPluginsCPPManager")->add<QxPluginsCPPManager>();
}

void QxPluginsCPPManager::onCreate() {
    // Set in the editor, too, so that Initialize doesn't make a second object there.
    _instance = this;
    keepAcrossScenes(object);
    if (DeviceInfoManager::isEditor) return;
    // Copied once: QxDebugConfigData::Apply must have run before this for its log flag to reach
    // the library.
    _SetDebugFlag(QxPluginsLogs::DebugLogEnabled());
    AndroidNativeManager::CallStatic(AndroidNativeManager::CLASS_UTIL, "setContext",
                                     AndroidNativeManager::GetContextForAndroid());
    // Both texts are temporaries, so the pointers hold only until this call returns.
    _InitializePluginsManagerWithBlockedDevices(configFile(ProjectManager::GetFileName()).c_str(),
                                                configFile("blocked_ios_devices.json").c_str());

    const std::string userId = QxPlayerPref::GetString(userIdKey, "");
    QxPluginsLogs::Log("QxPluginsCPPManager.SetSavedPBUserIdToNative()->>Setting to native" + userId);
    // The id from an earlier run is handed over at each start, without waiting for SetPBUserId.
    if (!userId.empty()) _SetPBUserId(userId.c_str());
}

void QxPluginsCPPManager::InitializeQxAnalytics() {
    if (DeviceInfoManager::isEditor) return;
    std::string config = PluginsManager::GetVariableValue("QX_PLUGINS_QXA_CONFIG_DATA");
    // Turns {\"a\":1} into {"a":1}. Each backslash goes, so no value in this config can contain
    // one.
    std::erase(config, '\\');   // the server escapes its quotes
    const auto game = QxJsonHelper::Deserialize<Value>(configFile(ProjectManager::GetFileName()));
    // If the game's file is missing, isn't valid JSON or lacks this member, no headers are set and
    // the start goes on.
    if (const Value* headers = game ? game->find("customHeadersForAlibaba") : nullptr)
        _SetCustomHeadersForQxA(QxJsonHelper::Serialize(*headers).c_str());
    _InitializeQxA(PluginsManager::gameId.c_str(), ProjectManager::GetInstance().qxaCheckUrl.c_str(),
                   ProjectManager::GetDefaultUrlToSendQxA().c_str(), config.c_str());
}

void QxPluginsCPPManager::SendQxAEvent(const std::string& eventName, const std::string& subEventName,
                                       const std::string& currencyName, const std::string& currencyValue,
                                       const std::string& accountBalance) {
    if (DeviceInfoManager::isEditor) return;
    _SendEvent(eventName.c_str(), subEventName.c_str(), currencyName.c_str(), currencyValue.c_str(),
               accountBalance.c_str());
}

void QxPluginsCPPManager::SetPBUserId(const std::string& pbUserId) {
    // An empty id is ignored, so it can't wipe the one that is stored.
    if (DeviceInfoManager::isEditor || pbUserId.empty()) return;
    QxPlayerPref::SetString(userIdKey, pbUserId);
    _SetPBUserId(pbUserId.c_str());
}

void QxPluginsCPPManager::onAppPause(bool paused) {
    if (!DeviceInfoManager::isEditor) paused ? _OnPause() : _OnResume();
}

void QxPluginsCPPManager::onAppQuit() {
    if (!DeviceInfoManager::isEditor) _OnApplicationQuit();
}
