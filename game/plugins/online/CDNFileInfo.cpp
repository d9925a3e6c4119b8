#include "plugins/online/CDNFileInfo.h"

#include "plugins/core/Codec.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/Answer.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/IgnoringCase.h"

#include "core/json.h"

#include <filesystem>

namespace {

bool says(const Value& element, const std::string& key, std::string_view wanted) {
    return IgnoringCase::same(trimmed(Util::GetStringFromJson(element, key, "")), wanted);
}

// What was served, as the game reads it; none when it is damaged.
std::optional<std::string> unpacked(const CDNFileInfo& file, std::string body) {
    if (!file.isEncrypted && !file.isCompressed) return body;
    Coded how{.base64 = !file.isContentInBytes, .aes = file.isEncrypted, .zlib = file.isCompressed};
    auto bytes = decode(body, how);
    if (bytes || how.base64) return bytes;
    how.base64 = true;   // some are texts in spite of what the document says
    return decode(body, how);
}

// <html>, or <!DOCTYPE html>
bool isPage(const std::string& text) {
    const std::string_view start = trimmed(text);
    return IgnoringCase::same(start.substr(0, 5), "<html") || IgnoringCase::same(start.substr(0, 14), "<!doctype html");
}

// A network's log-in page comes with status 200, too: where the game ships JSON, only JSON may take its place.
bool isOfItsKind(const std::string& name, const std::string& text) {
    Json json;
    return !isPage(text) && (!Json::accept(JsonSchema::GetLocalFileData(name, false), true) ||
                             parseJson(text, name, json));   // which tells what is wrong
}

// False when nothing came that the game can read: then the next start asks again.
bool save(const CDNFileInfo& file, Reply reply) {
    if (!reply.error.empty())
        GameBalancingPlugin::Log("DownloadFile_Bytes->>Error: {0}, fileName: {1}", reply.error, file.name);
    const auto bytes = reply.error.empty() ? unpacked(file, std::move(reply.body)) : std::nullopt;
    const bool isSaved = bytes && isOfItsKind(file.name, *bytes) &&
                         Util::WriteFile(file.GenerateLocalPath(), *bytes, "DownloadFile_Bytes->>");
    file.UpdateLocalMD5(isSaved ? file.md5 : "0");
    GameBalancingPlugin::Log(isSaved ? "DownloadFile_Bytes->>File Downloaded Successfully, fileName: {0}"
                                     : "DownloadFile_Bytes->>MD5 reset to 0, because file was not downloaded "
                                       "successfully, fileName: {0}",
                             file.name);
    return isSaved;
}

}   // namespace

CDNFileInfo CDNFileInfo::read(const Value& element) {
    CDNFileInfo file;
    file.name = Util::GetStringFromJson(element, "name", "");
    file.cdnUrl = Util::GetStringFromJson(element, "cdnUrl", "");
    file.md5 = Util::GetStringFromJson(element, "md5", "");
    file.isEncrypted = says(element, "isEncrypted", "yes");
    file.isCompressed = says(element, "isCompressed", "yes");
    file.isRequiredOnLaunch = says(element, "isRequiredOnLaunch", "1");
    file.isContentInBytes = Util::GetBoolFromJson(element, "isContentInBytes", false);
    return file;
}

bool CDNFileInfo::staysInFolder(const std::string& name) {
    const std::filesystem::path path(name);
    return !name.empty() && path.is_relative() && std::find(path.begin(), path.end(), "..") == path.end();
}

void CDNFileInfo::UpdateFileInfo() {
    const bool isOutdated = md5 != GetLocalMD5();
    if (isOutdated) {
        UpdateLocalMD5(md5);
        DeleteCDNFile();
    }
    LookForFile();
    if (isOutdated)
        GameBalancingPlugin::Log("UpdateFileInfo->>Md5 changed, Will download file: {0}", name);
    else if (shouldDownloadFile)
        GameBalancingPlugin::Log("UpdateFileInfo->>File is not present, Will download file: {0}", name);
}

void CDNFileInfo::LookForFile() {
    isFileDownloaded = IsFileExist();
    shouldDownloadFile = isFileChangedOnServer = !isFileDownloaded;
}

std::string CDNFileInfo::GenerateLocalPath() const {
    return QxPluginHost::GetQxPluginsDataFolderPath() + "/CDN_Files/" + name;
}
bool CDNFileInfo::IsFileExist() const { return Util::IsFileExist(GenerateLocalPath()); }
std::string CDNFileInfo::GetLocalMD5() const { return QxPlayerPref::GetString(name + "_local_md5", ""); }
void CDNFileInfo::UpdateLocalMD5(const std::string& md5) const { QxPlayerPref::SetString(name + "_local_md5", md5); }
void CDNFileInfo::DeleteCDNFile() const {
    if (Util::DeleteFile(GenerateLocalPath())) GameBalancingPlugin::Log("DeleteCDNFile->>FileDeleted: {0}", name);
}

Task CDNFileInfo::DownloadFile_Bytes(std::shared_ptr<CDNFileInfo> file) {
    GameBalancingPlugin::Log("DownloadFile_Bytes->>Downloading file: Url:{0}, Path: {1}", file->cdnUrl,
                             file->GenerateLocalPath());
    Transfer transfer({.url = file->cdnUrl});
    co_await transfer;
    Background saved([file = *file, reply = std::move(static_cast<Reply&>(transfer))]() mutable {
        return save(file, std::move(reply));
    });
    file->isFileDownloaded = co_await saved;
    file->shouldDownloadFile = !file->isFileDownloaded;
    GameBalancingPlugin::downloadEnded(*file);
}
