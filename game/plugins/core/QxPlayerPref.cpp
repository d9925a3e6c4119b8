/*
 * Keeps the stored values as one record in memory and writes the whole of it to a file after a
 * change. The public methods take the lock and then work on Store, which opens the file when first
 * needed. A Together holds back the writes of its own thread until the outermost one ends.
 */
#include "plugins/core/QxPlayerPref.h"

#include "plugins/core/ObjectStorage.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"

#include "core/files.h"

#include <mutex>

namespace {

// load and save don't lock: their callers must hold the lock already, and a std::mutex can't be
// taken twice by one thread.
struct Store {
    STATIC(KeptFile, file);
    STATIC(Value, prefDict);
    STATIC(bool, isSaved) = true;
    static inline std::mutex lock;
    static inline thread_local int waiting = 0;   // for the end of how many Together

    static void save() {
        // While a Together stands this only marks the record as unsaved. A failed write leaves the
        // same mark, so the next change writes everything again.
        isSaved = waiting == 0 && file.write(writeObject(prefDict));
        if (!isSaved && waiting == 0) QxPluginsLogs::Log("Save()->>Error in saving QxPref Data");
    }

    static void load() {
        // The path is set by opening the file, so it also tells that loading is done.
        if (!file.path().empty()) return;
        QxPluginsLogs::LogImportant("Creating new QxPlayerPref Object");
        const std::string path = Util::CombinePersistancePath("QxPlayerPref.bin");
        QxPluginsLogs::LogImportant("Data path for Qx Pref: " + path);
        Util::CreateDirectory(path);
        // This has to be a record before the file is read, because the check below looks into one
        // even if there was nothing to read.
        prefDict = Value::Record{};
        file.open(path, [](const std::string& bytes) { return readRecord(bytes, prefDict); });
        if (prefDict.as<Value::Record>()->empty()) QxPluginsLogs::Log("No Data found for QxPlayerPrefData");
        save();
    }
};

}   // namespace

QxPlayerPref::Together::Together() { ++Store::waiting; }

QxPlayerPref::Together::~Together() {
    const std::lock_guard guard(Store::lock);
    // The count drops first, since save writes only at zero. With two nested, the inner end takes
    // it from 2 to 1 and writes nothing.
    if (--Store::waiting == 0 && !Store::isSaved) Store::save();
}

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
    // Putting an equal value costs no write, unless an earlier change is still unsaved.
    if (const Value* old = Store::prefDict.find(key); old && *old == value && Store::isSaved) return;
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
    if (Store::file.path().empty()) return;
    Store::prefDict = Value::Record{};
    Store::save();
    QxPluginsLogs::Log("Deleted QxPlayerPref data");
}

void QxPlayerPref::DeleteAllKeyIfContains(const std::string& key) {
    const std::lock_guard guard(Store::lock);
    // The text may stand anywhere in the key: "ad" removes "ad_count" and "load" alike. An empty
    // one is found in every key and removes them all.
    const int count =
        Store::prefDict.removeIf([&](const Value::Member& member) { return member.key.find(key) != member.key.npos; });
    if (count > 0) Store::save();
    QxPluginsLogs::Log("Deleted QxPlayerPref Keys contains: {0}, Count: {1}", key, count);
}
