#include "plugins/core/QxPlayerPref.h"

#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"

#include <mutex>

namespace {

struct Store {
    STATIC(std::string, prefPath);   // empty until the file has been read
    STATIC(Value, prefDict);
    static inline std::mutex lock;

    static void save() {
        if (!Util::WriteObjectToStorage(prefDict, prefPath)) QxPluginsLogs::Log("Save()->>Error in saving QxPref Data");
    }

    static void load() {
        if (!prefPath.empty()) return;
        QxPluginsLogs::LogImportant("Creating new QxPlayerPref Object");
        prefPath = Util::CombinePersistancePath("QxPlayerPref.bin");
        QxPluginsLogs::LogImportant("Data path for Qx Pref: " + prefPath);
        prefDict = Util::ReadObjectFromStorage(prefPath);
        if (!prefDict.as<Value::Record>()) {
            QxPluginsLogs::Log("No Data found for QxPlayerPrefData");
            Util::SetAside(prefPath);
            prefDict = Value::Record{};
        }
        save();
    }
};

}   // namespace

void QxPlayerPref::CreateInstance() {
    const std::lock_guard guard(Store::lock);
    Store::load();
}

void QxPlayerPref::PutValue(const std::string& key, const Value& value) {
    if (key.empty())
        return QxPluginsLogs::Log("Key or Value is null, key: {0}, Value: {1}", key,
                                  value.isNone() ? "null" : value.text());
    const std::lock_guard guard(Store::lock);
    Store::load();
    if (const Value* old = Store::prefDict.find(key); old && *old == value) return;
    Store::prefDict.set(key, value);
    Store::save();
}

Value QxPlayerPref::GetValue(const std::string& key) {
    const std::lock_guard guard(Store::lock);
    Store::load();
    const Value* value = Store::prefDict.find(key);
    return value ? *value : Value();
}

bool QxPlayerPref::HasKey(const std::string& key) {
    const std::lock_guard guard(Store::lock);
    return Store::prefDict.find(key);
}

void QxPlayerPref::DeleteKey(const std::string& key) {
    const std::lock_guard guard(Store::lock);
    if (!Store::prefDict.remove(key)) return;
    Store::save();
    QxPluginsLogs::Log("Delete Key from QxPlayerPref: {0}", key);
}

void QxPlayerPref::DeleteAll() {
    const std::lock_guard guard(Store::lock);
    if (Store::prefPath.empty()) return;
    Store::prefDict = Value::Record{};
    Store::save();
    QxPluginsLogs::Log("Deleted QxPlayerPref data");
}

void QxPlayerPref::DeleteAllKeyIfContains(const std::string& key) {
    const std::lock_guard guard(Store::lock);
    const int count =
        Store::prefDict.removeIf([&](const Value::Member& member) { return member.key.find(key) != member.key.npos; });
    if (count > 0) Store::save();
    QxPluginsLogs::Log("Deleted QxPlayerPref Keys contains: {0}, Count: {1}", key, count);
}
