// Fetches the game-variables document at each start and looks things up in it. Behind the server's reply stand the
// last stored one and the shipped default. GameBalancingPlugin is its front.
#pragma once

#include "plugins/online/JsonSchema.h"

#include <functional>

struct GameVariableAPI {
    STATIC(std::shared_ptr<JsonSchema>, jsonSchema);
    STATIC(double, timeOutJSONReq) = 10;   // seconds

    static void Initialize(const std::string& gameId, const std::string& url, bool shouldDownloadNewsFeedImages,
                           std::function<void()> callback, bool isNewsFeedsEnabled);

    // Empty text: there is none.
    static std::string GetVariableValue(const std::string& variableName);
    static std::string GetFileData(const std::string& fileName, bool isLocalFileEncrypted = false);
    static std::string GetFileData_Bytes(const std::string& fileName);
    using OnFileData = std::function<void(const std::string& data)>;
    static void GetFileData_Asynchronous(const std::string& fileName, OnFileData callback,
                                         bool isLocalFileEncrypted = false);
    static void GetFileData_Asynchronous_Bytes(const std::string& fileName, OnFileData callback);

    static std::string GetFilePath(const std::string& fileName);   // of the copy that a server sent, or will send
    static const JsonSchema::Files& GetAllFilesInfo() { return document().files; }
    static JsonSchema::Files GetAllRequiredFilesInfo();

    // Would a new document bring another required file? Outdated copies are deleted at once.
    static Task IsAnyRequiredFileChangeOnServer(std::string gameId, std::string url,
                                                std::function<void(bool result)> callback);

    // The news with their pictures: missing ones are fetched first, when there is a network.
    using OnNewsFeedDownload = std::function<void(const QxPlugins::NewsFeed::List& list, bool isNewsFeedAvail)>;
    static Task GetNewsFeedList(OnNewsFeedDownload callback, bool shouldLoadImagesInMemory);
    static void DestroyNewsFeedListImages();

private:
    static void readInBackground(const std::string& fileName, OnFileData callback,
                                 std::function<std::string()> shipped);
    static const JsonSchema& document();   // before the first reply, what the last start left
    static void InitializeMD5ForFile();
    static std::string GetDataToSendToServer(const std::string& gameId, bool isNewsFeedsEnabled);
    static Task load(std::string url, std::string query, bool shouldDownloadNewsFeedImages,
                     std::function<void()> callback);
};
