/*
 * Starts the service suite, passes on what the phone reports and gives the game static calls that
 * lead to the single plugins. onCreate sets the instance and the host first, then reads the game's
 * id and compares the build version with the saved one; a difference clears the fetched data.
 * Later reports from the phone mostly go out as static events.
 */
#include "plugins/core/PluginsManager.h"

#include "plugins/core/AndroidUtil.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/Inbox.h"

void PluginsManager::onCreate() {
    IsApplicationQuit = false;
    keepAcrossScenes(object);
    _instance = this;
    QxPluginHost::Initialize(this);
    // This throws when there is no platform, and hasInitilized then stays false.
    gameId = GetGameId();
    // The answer is kept, because a second check would find the new version already saved and
    // return false.
    isBuildVersionChanged = CheckIfBuildVersionChanged();
    QxPluginsLogs::LogImportant("Library Selected Plateform=" + std::string(nameOf(DeviceInfoManager::GetPlatform())));
    hasInitilized = true;
}

std::string PluginsManager::GetGameId() {
    const std::string id = ProjectManager::GameId();
    QxPluginsLogs::LogImportant(": Selected Game ID=" + id);
    return id;
}

bool PluginsManager::CheckIfBuildVersionChanged() {
    static constexpr const char* key = "qx_plugin_build_version";
    // With nothing saved, "-1" differs from the current version, so a first start goes the same
    // way as an update.
    const std::string saved = QxPlayerPref::GetString(key, "-1"), current = DeviceInfoManager::GetBuildVersion();
    QxPluginsLogs::LogImportant("Saved Version: " + saved + ", Current Version: " + current);
    const bool changed = saved != current;
    QxPluginsLogs::LogImportant("IsBuild Version Changed: " + Value(changed).text());
    if (!changed) return false;
    // Listeners run before the deletion and so can still reach the old data.
    onBuildVersionChanged();
    DeleteQxPluginsData();
    QxPlayerPref::SetString(key, current);   // last: a start that is cut off is done again
    return true;
}

void PluginsManager::DeleteQxPluginsData() {
    QxPlayerPref::SetFloat("local_game_variable_version", 0);
    QxPlayerPref::SetString("QX_PRICING_DATA_VERSION", "0.0.0");
    // A folder that isn't there is passed over, as on a first start.
    for (const char* folder : {"CDN_Files/", "News_Feeds_Images", "LogFiles"})
        if (const std::string path = Util::CombinePersistancePath(folder); Util::IsDirectoryExist(path))
            Util::DeleteDirectory(path, true);
    PluginsCloudPref::DeleteAll();
}

// What the game reads.

std::string PluginsManager::GetVariableValue(const std::string& variableName) {
    return GameBalancingPlugin::GetVariableValue(variableName);
}

std::string PluginsManager::GetFileData(const std::string& fileName, bool isLocalFileEncrypted) {
    return GameBalancingPlugin::GetFileData(fileName, isLocalFileEncrypted);
}

void PluginsManager::GetNewsFeedList(GameVariableAPI::OnNewsFeedDownload callBack, bool shouldLoadImagesInMemory) {
    // The task is started on hostComponent, so the host must be set up before this call.
    QxPluginHost::hostComponent->startTask(
        GameVariableAPI::GetNewsFeedList(std::move(callBack), shouldLoadImagesInMemory));
}
void PluginsManager::DestroyNewsFeedListImages() { GameVariableAPI::DestroyNewsFeedListImages(); }
void PluginsManager::DestroyRewardListImages() { QxPlugins::InboxSystem::Inbox::DestroyRewardListImages(); }

// What the phone tells.

void PluginsManager::onAppPause(bool paused) { OnApplicationPaused(paused); }

void PluginsManager::onAppQuit() {
    // Listeners that save on a pause thus also do so at the end. IsApplicationQuit is still false
    // while they run.
    OnApplicationPaused(true);
    IsApplicationQuit = true;
}

void PluginsManager::onDestroy() { QxPluginsLogs::Destroy(); }

void PluginsManager::onDeepLinkActivated_Internal(const std::string& url) {
    QxPluginsLogs::LogImportant("onDeepLinkActivated_Internal->>" + url);
    onDeepLinkActivated(url);
}

// The phone sends the pressed button as text, which is parsed before the callback gets it.
void PluginsManager::OnAndroidNativeDialogClicked(const std::string& data) {
    QxPluginsLogs::Log("OnAndroidNativeDialogClicked->>data: " + data);
    AndroidUtil::InvokeNativeDialogCallback(AndroidUtil::ParseStringToDialogButton(data));
}

void PluginsManager::OnGPGSUserInfoFetched(const std::string& data) { onGPGSUserInfoFetched(data); }
