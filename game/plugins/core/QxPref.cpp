/*
 * Keeps a record of values in memory and saves it whole to a JSON file after a change. The
 * constructor fills the record from the file; PutValue and the deleting methods here change it and
 * then call Save.
 */
#include "plugins/core/QxPref.h"

#include "plugins/core/QxJsonHelper.h"

QxPref::QxPref(const std::string& filePath) : prefDict(Value::Record{}) {
    QxPluginsLogs::Log("Creating new QxPref Object for path: {0}", filePath);
    prefFile.open(filePath, [&](const std::string& json) {
        auto read = QxJsonHelper::Deserialize<Value>(json, filePath);
        // Text that is JSON but no record is refused, so prefDict stays the empty record that
        // GetDictionary relies on.
        if (!read || !read->as<Value::Record>()) return false;
        prefDict = std::move(*read);
        return true;
    });
    if (GetDictionary().empty()) QxPluginsLogs::Log("No Data found for Pref Path: {0}", filePath);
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

void QxPref::Save() {
    Util::CreateDirectory(prefFile.path());
    prefFile.write(toJson(prefDict));
}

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
    // An empty part is found in every key and so removes them all.
    const int count = prefDict.removeIf([&](const Value::Member& one) { return one.key.find(key) != one.key.npos; });
    Save();
    QxPluginsLogs::Log("Deleted QxPlayerPref Keys contains: {0}, Count: {1}", key, count);
}
