#include "plugins/core/QxPref.h"

#include "plugins/core/QxJsonHelper.h"

QxPref::QxPref(std::string filePath) : prefPath(std::move(filePath)) {
    QxPluginsLogs::Log("Creating new QxPref Object for path: {0}", prefPath);
    prefDict = QxJsonHelper::DeserializeFromFile<Value>(prefPath).value_or(Value());
    if (prefDict.as<Value::Record>()) return;
    QxPluginsLogs::Log("No Data found for Pref Path: {0}", prefPath);
    Util::SetAside(prefPath);
    prefDict = Value::Record{};
}

void QxPref::PutValue(const std::string& key, const Value& value) {
    if (key.empty()) return;
    prefDict.set(key, value);
    Save();
}

Value QxPref::GetValue(const std::string& key) const {
    const Value* value = prefDict.find(key);
    return value ? *value : Value();
}

void QxPref::Save() { QxJsonHelper::SerializeToFile(prefDict, prefPath); }

void QxPref::DeleteKey(const std::string& key) {
    DeleteKeyWithoutSave(key);
    Save();
}

void QxPref::DeleteAll() {
    prefDict = Value::Record{};
    Save();
    QxPluginsLogs::Log("Deleted QxPlayerPref data");
}

void QxPref::DeleteAllKeyIfContains(const std::string& key) {
    const int count = prefDict.removeIf([&](const Value::Member& one) { return one.key.find(key) != one.key.npos; });
    Save();
    QxPluginsLogs::Log("Deleted QxPlayerPref Keys contains: {0}, Count: {1}", key, count);
}
