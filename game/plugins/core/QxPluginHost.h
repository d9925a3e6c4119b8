#pragma once

#include "engine.h"

// Where the suite keeps its files, and the object on which its tasks run.
struct QxPluginHost {
    static constexpr const char* FOLDER_DATA = "voredarodez";
    STATIC(Ref<Component>, hostComponent);   // lives as long as the game: startTask there

    static void Initialize(Component* pluginManager) { hostComponent = pluginManager; }
    static std::string GetQxPluginsDataFolderPath();       // the same from the first call on
    static std::string GetExternalQxPluginsDataFolder();   // on the phone's shared storage

    STATIC(std::string, folderPathForQxPlugin);
    STATIC(std::string, enginePersistentPath);
};
