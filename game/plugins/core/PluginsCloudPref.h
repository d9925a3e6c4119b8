#pragma once

#include "plugins/core/Value.h"

#include "core/files.h"
#include "engine.h"

#include <functional>

// Texts that a cloud save would carry from one phone of the player to the next: which rewards he has collected.
class PluginsCloudPref {
public:
    static void Initialize();   // reads the file

    static std::string GetStringFromCloud(const std::string& key);   // empty when there is none
    static void SetStringInCloud(const std::string& key, const std::string& value);
    static void DeleteKey(const std::string& key);
    static void DeleteKeysContains(const std::string& strToCheck);
    static void DeleteAll();

    // Values of another phone, once in a game. The side that was synchronised later wins; on a tie this one.
    static void MergerLocalAndCloudPrefData(const Value& serverData);
    static void UpdateLocalSyncTimeInPref(const std::string& currentTime);
    static std::int64_t GetLocalSyncTimeFromPref();

    static void DeleteExpiredInboxData();                                  // what is stored for rewards that are over
    STATIC(std::function<bool(const std::string& id)>, IsRewardExpired);   // the inbox knows

private:
    static void Save();
    template<class Condition> static void DeleteIf(Condition condition);

    STATIC(KeptFile, file);   // without a path until the store is there
    STATIC(Value, cloudDataDict);
    STATIC(bool, isCloudDataReceived) = false;
};
