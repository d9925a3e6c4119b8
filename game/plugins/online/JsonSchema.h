// The game-variables document: what a server, the last stored reply or the shipped default says about this game.
#pragma once

#include "plugins/online/CDNFileInfo.h"
#include "plugins/online/NewsFeed.h"

struct JsonSchema {
    using Files = std::vector<std::shared_ptr<CDNFileInfo>>;

    std::string status;
    float gameVariableVersion = -1;
    int cohortId = -1;
    Value gameVariables;
    Files files;
    bool newsFeedStatus = false;
    std::optional<QxPlugins::NewsFeed::List> newsFeedList;   // in the order of their positions

    // Only what the server says now makes a kept file outdated; older documents change nothing on the disk.
    enum class From { Here, Server };
    explicit JsonSchema(const Value& document = {}, From from = From::Here);
    static float versionOf(const Value& document);

    std::string GetVariableValue(const std::string& variableName) const;   // empty: there is none
    std::shared_ptr<CDNFileInfo> GetFileInfo(const std::string& fileName) const;
    bool isAllDownloaded(bool requiredOnly) const;
    bool isRequiredFileComing() const;

    void DownloadFiles() const;   // the required ones first; the last of them starts the others
    void StartFilesDownload(bool isRequired) const;
    void UpdateLocalNewsFeedData();   // forgets what belongs to older news
    void DownloadNewsFeedImages(bool shouldLoadInMemory) const;

    static std::string GetLocalFileData(const std::string& fileName, bool isLocalFileEncrypted);   // the shipped copy
    static std::string GetLocalFileData_Byte(const std::string& fileName);

private:
    static Files ParseFilesDataFromJSON(const Value& document, From from);
};
