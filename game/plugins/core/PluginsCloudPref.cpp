/*
 * Keeps texts by key in memory and in one file, and merges them once with the values of a server.
 * Initialize gives the file its path and loads it; after that, setting or removing a key writes
 * the whole set again. Which side wins the merge depends on the local sync time, which is kept
 * apart in QxPlayerPref.
 */
#include "plugins/core/PluginsCloudPref.h"

#include "plugins/core/ObjectStorage.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"

static constexpr const char *syncTimeKey = "syncTime", *localSyncTimeKey = "qx_cloupd_pref_sync_time_local";

void PluginsCloudPref::Initialize() {
    const std::string path = Util::CombinePersistancePath("QxCloudPref.bin");
    Util::CreateDirectory(path);
    // Set before the reading, for readRecord leaves it alone on damaged bytes and the check below
    // needs a record.
    cloudDataDict = Value::Record{};
    file.open(path, [](const std::string& bytes) { return readRecord(bytes, cloudDataDict); });
    if (cloudDataDict.as<Value::Record>()->empty())
        QxPluginsLogs::Log("LoadSavedCloudPrefData()->>No Data found for Cloud Pref Data");
}

void PluginsCloudPref::Save() {
    const bool saved = file.write(writeObject(cloudDataDict));
    QxPluginsLogs::Log("Saved QxPlayerPref data: {0}", saved);
}

std::string PluginsCloudPref::GetStringFromCloud(const std::string& key) {
    const Value* value = cloudDataDict.find(key);
    if (value && !value->isNone()) return value->text();
    QxPluginsLogs::Log("GetStringFromCloud()->>Cloud Data Pref is not initialized");
    return {};
}

void PluginsCloudPref::SetStringInCloud(const std::string& key, const std::string& value) {
    if (file.path().empty()) return QxPluginsLogs::Log("GetStringFromCloud()->>Cloud Data Pref is not initialized");
    cloudDataDict.set(key, value);
    Save();
}

template<class Condition> void PluginsCloudPref::DeleteIf(Condition condition) {
    // The file is written only if something was removed.
    if (cloudDataDict.removeIf([&](const Value::Member& one) { return condition(one.key); }) > 0) Save();
}

void PluginsCloudPref::DeleteKey(const std::string& key) {
    DeleteIf([&](const std::string& one) { return one == key; });
}

void PluginsCloudPref::DeleteKeysContains(const std::string& strToCheck) {
    DeleteIf([&](const std::string& one) { return one.find(strToCheck) != one.npos; });
}

void PluginsCloudPref::DeleteAll() {
    if (cloudDataDict.as<Value::Record>()) cloudDataDict = Value::Record{};
    // The path is put together here instead of taken from file, so this also works before
    // Initialize.
    Util::DeleteFile(Util::CombinePersistancePath("QxCloudPref.bin"));
    QxPluginsLogs::Log("Delete All Values from Cloud Pref data");
}

void PluginsCloudPref::DeleteExpiredInboxData() {
    if (!IsRewardExpired) return;
    DeleteIf([](const std::string& key) {
        // For the key "42_isCollected" the question is asked about "42", the part before the first
        // underscore.
        return key.find("_is") != key.npos && IsRewardExpired(key.substr(0, key.find('_')));
    });
}

void PluginsCloudPref::MergerLocalAndCloudPrefData(const Value& serverData) {
    const auto* server = serverData.as<Value::Record>();
    // The flag is set only when a record has come, so an answer of another form doesn't use up the
    // one merge.
    if (!server || std::exchange(isCloudDataReceived, true)) return;
    const Value* time = serverData.find(syncTimeKey);
    const bool serverWins = GetLocalSyncTimeFromPref() < (time ? time->toLong().value_or(-1) : -1);
    // The loser is the base and the winner is written over it, so keys that only one side has
    // survive. With a local time of 100 and a server time of 200 the server wins; without a usable
    // time it counts as -1.
    Value merged = serverWins ? cloudDataDict : serverData;
    const Value& winner = serverWins ? serverData : cloudDataDict;
    if (const auto* members = winner.as<Value::Record>())
        for (const auto& [key, value] : *members) merged.set(key, value);
    cloudDataDict = std::move(merged);
    DeleteExpiredInboxData();
}

void PluginsCloudPref::UpdateLocalSyncTimeInPref(const std::string& currentTime) {
    QxPlayerPref::SetString(localSyncTimeKey, currentTime);
}

std::int64_t PluginsCloudPref::GetLocalSyncTimeFromPref() {
    return Util::ConvertStringToLong(QxPlayerPref::GetString(localSyncTimeKey, ""), 0);
}
