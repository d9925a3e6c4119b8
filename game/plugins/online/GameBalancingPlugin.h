// The front of the remote configuration: variables and data files that tune the game, with the shipped copies
// behind them. The game itself reads through PluginsManager::GetVariableValue and GetFileData.
#pragma once

#include "engine.h"

#include <charconv>
#include <functional>
#include <memory>

namespace QxPlugins {
class NewsFeed;
}

struct GameBalancingPlugin {
    using OnGameBalancingFilesQueryComplete = std::function<void(bool result)>;
    using OnNewsFeedDownload =
        std::function<void(const std::vector<std::shared_ptr<QxPlugins::NewsFeed>>&, bool isNewsFeedAvail)>;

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

    // Empty text: there is none.
    static std::string GetVariableValue(const std::string& variableName);
    template<class T> static T GetVariableValue(const std::string& variableName, T defaultValue) {
        const std::string text = GetVariableValue(variableName);
        T value = defaultValue;
        if constexpr (std::is_same_v<T, std::string>)
            value = text.empty() ? defaultValue : text;
        else if (std::from_chars(text.data(), text.data() + text.size(), value).ptr != text.data() + text.size())
            value = defaultValue;
        return value;
    }
    static std::string GetFileData(const std::string& fileName, bool isLocalFileEncrypted = false);
    static std::string GetFileData_Bytes(const std::string& fileName);
    static std::string GetDefaultFileData(const std::string& fileName,
                                          bool isLocalFileEncrypted = false);   // the shipped copy
    static void GetFileData_Asynchronous(const std::string& fileName, std::function<void(const std::string&)> callback,
                                         bool isLocalFileEncrypted = false);

    static bool IsAllRequiredFilesDownload() { return isAllRequiredFilesDownload; }
    static bool IsAllRequiredFilesDownloadComplete();
    static bool IsAllFilesDownloaded();
    static bool IsFileChangeOnServer(const std::string& fileName);
    static bool IsFileExist(const std::string& fileName);
    static void IsAnyRequiredFileChangeOnServer(OnGameBalancingFilesQueryComplete callback);
    static void DownloadNonRequiredFiles();

    static void Log(const std::string& msg);
};
