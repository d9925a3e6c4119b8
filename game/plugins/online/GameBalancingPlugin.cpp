#include "plugins/online/GameBalancingPlugin.h"

#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"

static constexpr const char* buildVersionKey = "qx_plugin_game_balancing_build_version";

void GameBalancingPlugin::Initialize(const std::string& language, bool shouldDownloadNewsFeedImages,
                                     std::function<void()> callback, bool isNewsFeedsEnabled) {
    DeviceInfoManager::language = language;
    const auto complete = [callback] {
        isInitialized = true;
        OnGameBalancingInitializeComplete();
        if (callback) callback();
    };
    GameVariableAPI::Initialize(ProjectManager::GameId(), ProjectManager::GetInstance().gameVariableApiUrl,
                                shouldDownloadNewsFeedImages, complete, isNewsFeedsEnabled);
    QxPlayerPref::SetString(buildVersionKey, DeviceInfoManager::GetBuildVersion());
}

bool GameBalancingPlugin::IsBuildVersionChanged() {
    return QxPlayerPref::GetString(buildVersionKey, "-1") != DeviceInfoManager::GetBuildVersion();
}

bool GameBalancingPlugin::IsFileChangeOnServer(const std::string& fileName) {
    const auto file = jsonSchema ? jsonSchema->GetFileInfo(fileName) : nullptr;
    return file && file->isFileChangedOnServer;
}

bool GameBalancingPlugin::IsFileExist(const std::string& fileName) {
    const auto file = jsonSchema ? jsonSchema->GetFileInfo(fileName) : nullptr;
    return file && file->IsFileExist();
}

void GameBalancingPlugin::IsAnyRequiredFileChangeOnServer(std::function<void(bool result)> callback) {
    if (!IsAllFilesDownloaded() || !QxPluginHost::hostComponent) return callback(false);
    QxPluginHost::hostComponent->startTask(GameVariableAPI::IsAnyRequiredFileChangeOnServer(
        ProjectManager::GameId(), ProjectManager::GetInstance().gameVariableApiUrl, std::move(callback)));
}

void GameBalancingPlugin::DownloadNonRequiredFiles() {
    if (jsonSchema) jsonSchema->StartFilesDownload(false);
}

// The others don't wait for a required one that can't be had.
void GameBalancingPlugin::downloadEnded(const CDNFileInfo& file) {
    if (file.isFileDownloaded) OnFileDownloadComplete(file.name);
    if (!file.isRequiredOnLaunch || !jsonSchema || jsonSchema->isRequiredFileComing()) return;
    isAllRequiredFilesDownload = IsAllRequiredFilesDownloadComplete();
    DownloadNonRequiredFiles();
    if (isAllRequiredFilesDownload) OnAllRequiredFilesDownloadComplete();
}
