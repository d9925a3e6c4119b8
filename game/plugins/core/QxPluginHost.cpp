#include "plugins/core/QxPluginHost.h"

// A game without a folder of its own keeps nothing: below this no file can be made.
static constexpr const char* nowhere = "/dev/null";

std::string QxPluginHost::GetQxPluginsDataFolderPath() {
    if (folderPathForQxPlugin.empty()) {
        if (enginePersistentPath.empty() && !app().dataFolder.empty())
            enginePersistentPath = app().dataFolder + "/plugins";
        folderPathForQxPlugin = (enginePersistentPath.empty() ? nowhere : enginePersistentPath) + "/" + FOLDER_DATA;
    }
    return folderPathForQxPlugin;
}
