/*
 * Decides where the suite's files go. The path that the phone reports is preferred, and a folder
 * below the game's own data folder steps in when there is none. The data folder and the fallback
 * are kept in statics after first use, while the external path is asked for at each call.
 */
#include "plugins/core/QxPluginHost.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxPluginsLogs.h"

// A game without a folder of its own keeps nothing: below this no file can be made.
static constexpr const char* nowhere = "/dev/null";

// The fallback is worked out on the first call even if the given path is used: a data folder
// "/data/x" makes it "/data/x/plugins".
static std::string orPersistentPath(const std::string& path) {
    std::string& persistent = QxPluginHost::enginePersistentPath;
    if (persistent.empty()) persistent = app().dataFolder.empty() ? nowhere : app().dataFolder + "/plugins";
    return path.empty() ? persistent : path;
}

std::string QxPluginHost::GetQxPluginsDataFolderPath() {
    if (folderPathForQxPlugin.empty()) {
        const bool isPhone = !DeviceInfoManager::isEditor && DeviceInfoManager::GetPlatform() != Plateform::None;
        folderPathForQxPlugin =
            orPersistentPath(isPhone ? AndroidNativeManager::GetAppDataDir() : "") + "/" + FOLDER_DATA;
    }
    return folderPathForQxPlugin;
}

std::string QxPluginHost::GetExternalQxPluginsDataFolder() {
    const std::string path = AndroidNativeManager::GetExternalStoragePath();
    QxPluginsLogs::LogImportant("Native QxPluginsBaseFolder: " + (path.empty() ? "Null" : path));
    return orPersistentPath(path) + "/VelmoraGames";
}
