#include "plugins/online/JsonSchema.h"

#include "plugins/core/CryptoUtil.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Workers.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/IgnoringCase.h"

#include <deque>
#include <filesystem>

namespace {

const std::string packedFiles = "VelmoraGamesData/game_variable_api_files/";

std::string folderLocalCDNFilesPath() {
    switch (DeviceInfoManager::GetPlatform()) {
        case Plateform::IOS: return packedFiles + "cdn_files_ios/";
        case Plateform::Amazon: return packedFiles + "cdn_files_amazon/";
        default: return packedFiles + "cdn_files_android/";
    }
}

// What is packed for this platform, else for all of them.
std::string packed(const std::string& fileName, std::string (*read)(const std::string& path)) {
    std::string content = read(folderLocalCDNFilesPath() + fileName);
    if (content.empty()) content = read(packedFiles + "cdn_files/" + fileName);
    if (content.empty()) GameBalancingPlugin::Log("GetLocalFileData->>Didn't Find File in any location: {0}", fileName);
    return content;
}

void forget(QxPlugins::NewsFeed& item) {
    std::error_code ignored;
    std::filesystem::remove_all(item.imagesFolder() + std::to_string(item.id), ignored);
    item.DeleteStoredIsNewFlagValue();
    item.Reset_CanShowFlag();
}

void removeFoldersOfOthers(const QxPlugins::NewsFeed::List& listed) {
    std::error_code none;
    for (const auto& folder : std::filesystem::directory_iterator(QxPlugins::NewsFeed::imagesFolder(), none)) {
        const auto owner = std::find_if(listed.begin(), listed.end(), [&](const auto& item) {
            return std::to_string(item->id) == folder.path().filename();
        });
        if (owner == listed.end()) std::filesystem::remove_all(folder.path(), none);
    }
}

}   // namespace

JsonSchema::JsonSchema(const Value& document, From from)
    : status(Util::GetStringFromJson(document, "status", "")),
      gameVariableVersion(versionOf(document)),
      files(ParseFilesDataFromJSON(document, from)),
      newsFeedStatus(IgnoringCase::same(Util::GetStringFromJson(document, "enabled", ""), "ok")),
      newsFeedList(QxPlugins::NewsFeed::ParseNewsFeedsFromJSON(document)) {
    if (const Value* cohort = document.find("cohortId")) cohortId = cohort->toInt().value_or(-1);
    if (const Value* variables = document.find("gameVariables")) gameVariables = *variables;
}

float JsonSchema::versionOf(const Value& document) {
    const Value* version = document.find("gameVariableVersion");
    return version ? float(version->toDouble().value_or(-1)) : -1;
}

JsonSchema::Files JsonSchema::ParseFilesDataFromJSON(const Value& document, From from) {
    const Value* data = document.find("files");
    const Value::List* elements = data ? data->as<Value::List>() : nullptr;
    if (!elements) return {};
    Files files;
    const QxPlayerPref::Together together;   // their checksums
    for (const Value& element : *elements) {
        if (workers::areEnding()) break;
        if (!element.as<Value::Record>()) {
            GameBalancingPlugin::Log("ParseFilesDataFromJSON->>Exception: an entry is no record");
            return {};
        }
        const auto file = std::make_shared<CDNFileInfo>(CDNFileInfo::read(element));
        if (!CDNFileInfo::staysInFolder(file->name)) continue;
        from == From::Server ? file->UpdateFileInfo() : file->LookForFile();
        files.push_back(file);
    }
    return files;
}

std::string JsonSchema::GetVariableValue(const std::string& variableName) const {
    const Value* value = gameVariables.find(variableName);
    return value ? value->text() : "";
}

std::shared_ptr<CDNFileInfo> JsonSchema::GetFileInfo(const std::string& fileName) const {
    const auto found =
        std::find_if(files.begin(), files.end(), [&](const auto& file) { return file->name == fileName; });
    return found == files.end() ? nullptr : *found;
}

bool JsonSchema::isAllDownloaded(bool requiredOnly) const {
    return std::all_of(files.begin(), files.end(), [requiredOnly](const auto& file) {
        return file->isFileDownloaded || (requiredOnly && !file->isRequiredOnLaunch);
    });
}

bool JsonSchema::isRequiredFileComing() const {
    return std::ranges::any_of(files, [](const auto& file) {
        return file->isRequiredOnLaunch && !file->isFileDownloaded && !file->shouldDownloadFile;
    });
}

void JsonSchema::DownloadFiles() const { StartFilesDownload(!isAllDownloaded(true)); }

static Task download(std::shared_ptr<std::deque<std::shared_ptr<CDNFileInfo>>> waiting) {
    while (!waiting->empty()) {
        Task next = CDNFileInfo::DownloadFile_Bytes(waiting->front());
        waiting->pop_front();
        co_await std::move(next);
    }
}

void JsonSchema::StartFilesDownload(bool isRequired) const {
    constexpr int atATime = 4;   // of the six lines to a server: prices and the time may come from the same one
    const auto waiting = std::make_shared<std::deque<std::shared_ptr<CDNFileInfo>>>();
    for (const auto& file : files)
        if (file->isRequiredOnLaunch == isRequired && std::exchange(file->shouldDownloadFile, false))
            waiting->push_back(file);
    for (int i = 0; i < atATime; ++i) QxPluginHost::hostComponent->startTask(download(waiting));
}

std::string JsonSchema::GetLocalFileData(const std::string& fileName, bool isLocalFileEncrypted) {
    const std::string text = packed(fileName, &Util::ReadFileFromResourceFolder);
    return isLocalFileEncrypted && !text.empty() ? CryptoUtil::DecryptData(text).value_or("") : text;
}

std::string JsonSchema::GetLocalFileData_Byte(const std::string& fileName) {
    return packed(fileName, &Util::ReadFileFromResourceFolder_Bytes);
}

void JsonSchema::UpdateLocalNewsFeedData() {
    if (!newsFeedList) return;
    const std::string path = QxPluginHost::GetQxPluginsDataFolderPath() + "/updated_news_feed_data.txt";
    const std::string stored = Util::ReadFile(path);
    Value::List old, latest;
    if (const auto read = QxJsonHelper::Deserialize<Value>(stored, path); read && read->as<Value::List>())
        old = *read->as<Value::List>();
    for (const Value& data : old) {
        const QxPlugins::NewsFeed before(data);
        for (const auto& item : *newsFeedList)
            if (item->id == before.id && (item->version != before.version || item->language != before.language))
                forget(*item);
    }
    removeFoldersOfOthers(*newsFeedList);

    for (const auto& item : *newsFeedList) latest.push_back(item->serverNewsFeedData);
    const std::string text = QxJsonHelper::Serialize(Value(latest));
    if (text != stored) Util::WriteFile(path, text, "UpdateLocalNewsFeedData->>");
}

void JsonSchema::DownloadNewsFeedImages(bool shouldLoadInMemory) const {
    for (const auto& item : newsFeedList.value_or(QxPlugins::NewsFeed::List()))
        QxPluginHost::hostComponent->startTask(QxPlugins::NewsFeed::DownloadImages(item, shouldLoadInMemory));
}
