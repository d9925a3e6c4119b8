/*
 * Lets a JSON file on the device steer a development build. Apply reads it into the static data,
 * and from there the flags decide on the backup and the debug log, while staging addresses
 * overwrite those in ProjectManager. Without a record in data, only the debug log is set, by
 * isDevelopmentBuild.
 */
#include "plugins/core/QxDebugConfigData.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPluginHost.h"

#include <strings.h>

static constexpr const char* fileName = "QxPluginsConfig.txt";

void QxDebugConfigData::Apply() {
    QxPluginsLogs::DebugLogEnabled(isDevelopmentBuild);
    // Once data is filled, later calls use it without reading again. A missing or unreadable file
    // leaves it none, so the next call tries once more.
    if (isDevelopmentBuild && data.isNone()) {
        const std::string text = ReadFromExternalStorage(fileName);
        if (!text.empty()) QxPluginsLogs::LogImportant("QxDebugConfigData.ParseJsonData()->>DataToParse" + text);
        data = QxJsonHelper::Deserialize<Value>(text, fileName).value_or(Value());
    }
    if (data.as<Value::Record>()) {
        if (IsDebugFlagExist("qxpluginsdatabackup"))
            QxPluginsLogs::LogImportant("Plugins Backup End, Backup Copied in path: " + BackupQxPluginsData());
        // With a config the flag alone decides: if it isn't listed, the log opened above is closed
        // again.
        QxPluginsLogs::DebugLogEnabled(IsDebugFlagExist("qxpluginslogs"));
        SetStagingUrls();
    }
    QxPluginsLogs::LogImportant("Velmora Games Plugins Logger: " + Value(QxPluginsLogs::DebugLogEnabled()).text());
}

std::string QxDebugConfigData::ReadFromExternalStorage(const std::string& fileName) {
    const std::string text = Util::ReadFromExternalStorage_Android(fileName);
    // When the shared storage gives nothing, a file of the same name in the game's data folder is
    // taken.
    return text.empty() ? Util::ReadFile(app().dataFolder + "/" + fileName) : text;
}

bool QxDebugConfigData::IsDebugFlagExist(const std::string& flag) {
    const Value* flags = data.find("debugFlags");
    // No "debugFlags", or one that isn't a list, counts as no flag set.
    const auto* list = flags ? flags->as<Value::List>() : nullptr;
    return list && std::any_of(list->begin(), list->end(),
                               [&](const Value& one) { return strcasecmp(one.text().c_str(), flag.c_str()) == 0; });
}

void QxDebugConfigData::SetStagingUrls() {
    for (const ProjectManager::Address& one : ProjectManager::addresses) {
        std::string name = "staging" + std::string(one.name);
        // "staging" fills the indexes 0 to 6, so 7 is the first letter of the name: pricingToolUrl
        // would be looked up as stagingPricingToolUrl.
        name[7] = char(std::toupper(name[7]));
        const std::string address = Util::GetStringFromJson(data, name, "");
        // The table holds pointers to members, so one loop can set each address. One that the file
        // lacks keeps its value.
        if (!address.empty()) ProjectManager::GetInstance().*one.address = address;
    }
}

std::string QxDebugConfigData::BackupQxPluginsData() {
    const std::string own = QxPluginHost::GetQxPluginsDataFolderPath(),
                      native = own.substr(0, own.rfind('/')) + "/QxPluginsNativeFiles",
                      target = AndroidNativeManager::GetExternalStoragePath() + "/QxPluginsBackupData";
    // The old backup goes first, or files deleted since then would still be in the new one.
    Util::DeleteDirectory(target);
    Util::CopyDirectory(own, target + "/" + QxPluginHost::FOLDER_DATA, true);
    if (Util::IsDirectoryExist(native)) Util::CopyDirectory(native, target + "/QxPluginsNativeFiles", true);
    return target;
}
