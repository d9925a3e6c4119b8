#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

// What testers put on the phone's shared storage to steer a development build, QxPluginsConfig.txt:
//
//     {"debugFlags": ["QxPluginsLogs", "QxPluginsDataBackup"], "stagingPricingToolUrl": "https://..."}
//
// The first flag opens the debug log, the second copies the suite's files to the shared storage. An address with
// "staging" before its name takes the place of the game's own.
class QxDebugConfigData {
public:
#ifdef NDEBUG
    STATIC(bool, isDevelopmentBuild) = false;
#else
    STATIC(bool, isDevelopmentBuild) = true;
#endif

    static void Apply();   // each time that the suite is set up; the file is read once
    static bool IsDebugFlagExist(const std::string& flag);

private:
    static std::string ReadFromExternalStorage(const std::string& fileName);
    static void SetStagingUrls();
    static std::string BackupQxPluginsData();

    STATIC(Value, data);
};
