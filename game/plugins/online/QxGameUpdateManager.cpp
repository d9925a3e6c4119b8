#include "plugins/online/QxGameUpdateManager.h"

#include "core/letters.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/online/NetworkUtil.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxImageUtil.h"

#include <algorithm>

namespace QxPlugins {

namespace {

constexpr const char *skipped = "forceUpdateSkipVersion", *textsMark = "qx_force_update_localization_file_md5";

bool holds(const std::vector<std::string>& list, const std::string& wanted) {
    return std::ranges::any_of(list,
                               [&](const std::string& one) { return inSmallLetters(one) == inSmallLetters(wanted); });
}

std::string textsFile() { return Util::CombinePersistancePath("ForceUpdateData/LocalizationFile.txt"); }

// True only when there is a file with texts in it.
Task downloadTexts(std::string url, std::function<void(bool)> callback) {
    bool changed = Util::ReadAllBytes(textsFile()).empty(), arrived = !changed;
    if (!changed)
        co_await NetworkUtil::IsFileChangeOnServer(url, settings().getText(textsMark),
                                                   [&changed](bool isNew) { changed = isNew; });
    if (changed)
        co_await NetworkUtil::DownloadFile(
            url,
            [&arrived](NetworkUtil::Body text, const std::string& eTag, bool success) {
                if (!success || !text || text->empty()) return;
                arrived = Util::WriteFile(textsFile(), *text, false);
                if (arrived) settings().set(textsMark, eTag);
            },
            "QxGameUpdateManager.DownloadLocalizationFile()->>");
    callback(arrived);
}

void log(const char* what, bool isThere) {
    QxPluginsLogs::Log("GameUpdateConfigData.CheckForGameUpdate()->>{0}: {1}", what, isThere);
}

Task prepare(GameUpdateConfigData data, QxGameUpdateManager::OnChecked callback) {
    bool texts = true;
    if (!data.LocalizationFileUrl.empty()) {
        co_await downloadTexts(data.LocalizationFileUrl, [&texts](bool there) { texts = there; });
        if (texts) data.localizationDataDict = readCsv(Util::ReadAllBytes(textsFile()));
    }
    log("isLocalizationFileDownloaded", texts);
    std::vector<std::string> addresses;
    for (const auto& [name, address] : data.Images) addresses.push_back(address);
    std::size_t pictures = 0;
    if (!addresses.empty())
        co_await QxImageUtil::DownloadImagesFromUrl_Coroutine(
            addresses, [&pictures](int count) { pictures = std::size_t(count); });
    log("IsImagesDownload", pictures == addresses.size());
    data.IsVersionChanged = texts && pictures == addresses.size() && data.CheckForVersionChanged();
    QxGameUpdateManager::configData = data;
    if (callback) callback(data);
}

}   // namespace

GameUpdateConfigData GameUpdateConfigData::ParseGameUpdateConfigData(const std::string& fileData) {
    auto data =
        QxJsonHelper::Deserialize<GameUpdateConfigData>(fileData, "forceUpdateConfig").value_or(GameUpdateConfigData());
    if (data.CurrentBuildVersion.empty()) data.CurrentBuildVersion = DeviceInfoManager::GetBuildVersion();
    data.IsVersionChanged = data.CheckForVersionChanged();
    return data;
}

std::string GameUpdateConfigData::storePage() const {
    switch (DeviceInfoManager::GetPlatform()) {
        case Plateform::Android: return AppStoreUrlAndroid;
        case Plateform::IOS: return AppStoreUrlIOS;
        case Plateform::Amazon: return AppStoreUrlAmazon;
        default: return "";
    }
}

// Any other version counts as new, also an older one: a maker may take one back.
bool GameUpdateConfigData::CheckForVersionChanged() const {
    if (storePage().empty() || !IsSDKEnable || inSmallLetters(CurrentBuildVersion) == inSmallLetters(NewVersion))
        return false;
    if (!NewVersion.empty() && QxGameUpdateManager::GetSkipUpdateState() == NewVersion) return false;
    if (holds(ExcludedVersions, CurrentBuildVersion)) return false;
    return EligibleCountry.empty() || holds(EligibleCountry, QxCountryUtil::GetCountry());
}

std::string GameUpdateConfigData::GetLocalizedValueForKey(const std::string& key,
                                                          const std::string& defaultValue) const {
    const auto row = localizationDataDict.find(key), header = localizationDataDict.find("Key");
    if (row == localizationDataDict.end() || header == localizationDataDict.end()) return defaultValue;
    for (const std::string& language : {app().language, std::string("English")}) {
        const auto column = std::size_t(std::ranges::find(header->second, language) - header->second.begin());
        if (column >= 1 && column < header->second.size() && column < row->second.size())
            return row->second[column].empty() ? defaultValue : row->second[column];
    }
    return defaultValue;
}

picture::Image GameUpdateConfigData::GetImage(const std::string& imageName) const {
    const auto image = Images.find(imageName);
    return image == Images.end() ? picture::Image() : QxImageUtil::GetImageFromUrl(image->second);
}

picture::Image GameUpdateConfigData::GetImage() const {
    return Images.empty() ? picture::Image() : GetImage(Images.begin()->first);
}

const GameUpdateConfigData& QxGameUpdateManager::CheckForGameUpdate() {
    const std::string config = PluginsManager::GetVariableValue("forceUpdateConfig", std::string());
    configData = config.empty() ? GameUpdateConfigData() : GameUpdateConfigData::ParseGameUpdateConfigData(config);
    return *configData;
}

void QxGameUpdateManager::CheckForGameUpdate(OnChecked callback) {
    configData = GameUpdateConfigData::ParseGameUpdateConfigData(readFile("data/force_update_data.json"));
    QxPluginsManager::Initialize().startTask(prepare(*configData, std::move(callback)));
}

void QxGameUpdateManager::SetSkipUpdateState(bool value) {
    if (configData) QxPlayerPref::SetString(skipped, value ? configData->NewVersion : "");
}
std::string QxGameUpdateManager::GetSkipUpdateState() { return QxPlayerPref::Get(skipped, std::string()); }

void QxGameUpdateManager::OpenAppStore() {
    const std::string page = configData ? configData->storePage() : "";
    if (page.empty())
        return QxPluginsLogs::Log(
            "QxGameUpdateManager.OpenAppStore()->>Not Supportted to Current Platform, or url is empty");
    app().onOpenAddress(page);
}

TextTable readCsv(const std::string& text) {
    TextTable table;
    std::vector<std::string> row(1);
    bool quoted = false;
    const auto endRow = [&] {
        if (!row[0].empty()) table[row[0]] = row;
        row.assign(1, "");
    };
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char letter = text[i];
        if (letter == '"' && quoted && i + 1 < text.size() && text[i + 1] == '"')
            row.back() += '"', ++i;
        else if (letter == '"')
            quoted = !quoted;
        else if (quoted || (letter != ',' && letter != '\n' && letter != '\r'))
            row.back() += letter;
        else if (letter == ',')
            row.emplace_back();
        else if (letter == '\n')
            endRow();
    }
    endRow();
    return table;
}

}   // namespace QxPlugins
