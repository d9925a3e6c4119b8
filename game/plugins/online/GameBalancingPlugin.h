// The front of the remote configuration: variables and data files that tune the game, with the shipped copies
// behind them. The game itself reads through PluginsManager::GetVariableValue and GetFileData.
#pragma once

#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/online/GameVariableAPI.h"

struct GameBalancingPlugin : GameVariableAPI {   // whose look-ups are its own
    // In the order of one load: the first one, the caller's callback, then, in later frames, the others.
    STATIC(Event<>, OnGameBalancingInitializeComplete);
    STATIC(Event<const std::string&>, OnFileDownloadComplete);   // the file's name
    STATIC(Event<>, OnAllRequiredFilesDownloadComplete);
    STATIC(bool, isAllRequiredFilesDownload) = false;
    STATIC(bool, isInitialized) = false;

    static void Initialize(const std::string& language, bool shouldDownloadNewsFeedImages,
                           std::function<void()> callback, bool isNewsFeedsEnabled);
    static bool IsInitialized() { return isInitialized; }
    static bool IsBuildVersionChanged();   // since the last Initialize

    using GameVariableAPI::GetVariableValue;
    template<class T> static T GetVariableValue(const std::string& variableName, T defaultValue) {
        return Util::ConvertStringTo(GetVariableValue(variableName), defaultValue);
    }
    static std::string GetDefaultFileData(const std::string& fileName, bool isLocalFileEncrypted = false) {
        return JsonSchema::GetLocalFileData(fileName, isLocalFileEncrypted);   // the shipped copy
    }

    static bool IsAllRequiredFilesDownload() { return isAllRequiredFilesDownload; }
    static bool IsAllRequiredFilesDownloadComplete() { return !jsonSchema || jsonSchema->isAllDownloaded(true); }
    static bool IsAllFilesDownloaded() { return !jsonSchema || jsonSchema->isAllDownloaded(false); }
    static bool IsFileChangeOnServer(const std::string& fileName);
    static bool IsFileExist(const std::string& fileName);
    static void IsAnyRequiredFileChangeOnServer(std::function<void(bool result)> callback);
    static void DownloadNonRequiredFiles();
    static void downloadEnded(const CDNFileInfo& file);   // tells everybody, and goes on with the others

    template<class... Values> static void Log(const std::string& msg, const Values&... values) {
        QxPluginsLogs::Log("GameBalancing->" + msg, values...);
    }
};
