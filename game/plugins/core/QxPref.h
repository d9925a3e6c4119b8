/*
 * Declares a store of named values that lives in memory and is mirrored in one JSON file. The
 * typed setters go through PutValue, which saves at once; the typed getters go through Get, which
 * hands the stored value and the default to storedAs. Getters read memory alone, not the file.
 */
#pragma once

#include "plugins/core/Value.h"

#include "core/files.h"

// Stored values in a JSON file of one's own. Numbers come back from it as std::int64_t and double.
class QxPref {
public:
    explicit QxPref(const std::string& filePath);

    // Does nothing for an empty key. Each other call saves the whole record, so ten values set in
    // a row mean ten saves.
    void PutValue(const std::string& key, const Value& value);
    void SetInt(const std::string& key, std::int32_t value) { PutValue(key, value); }
    void SetLong(const std::string& key, std::int64_t value) { PutValue(key, value); }
    void SetFloat(const std::string& key, float value) { PutValue(key, value); }
    void SetBool(const std::string& key, bool value) { PutValue(key, value); }
    void SetString(const std::string& key, const std::string& value) { PutValue(key, value); }

    Value GetValue(const std::string& key) const;
    template<class T> T Get(const std::string& key, const T& defValue) const {
        return storedAs(GetValue(key), defValue);
    }
    std::int32_t GetInt(const std::string& key, std::int32_t defValue) const { return Get(key, defValue); }
    std::int64_t GetLong(const std::string& key, std::int64_t defValue) const { return Get(key, defValue); }
    float GetFloat(const std::string& key, float defValue) const { return Get(key, defValue); }
    bool GetBool(const std::string& key, bool defValue) const { return Get(key, defValue); }
    std::string GetString(const std::string& key, const std::string& defValue) const { return Get(key, defValue); }

    bool HasKey(const std::string& key) const { return prefDict.find(key); }
    // The pointer is never null: the constructor and DeleteAll set a record, and a loaded file
    // must be one.
    const Value::Record& GetDictionary() const { return *prefDict.as<Value::Record>(); }
    void Save();
    void DeleteKeyWithoutSave(const std::string& key) { prefDict.remove(key); }   // for several, with one Save behind
    void DeleteKey(const std::string& key);
    void DeleteAll();
    void DeleteAllKeyIfContains(const std::string& key);   // a part of it

private:
    engine::KeptFile prefFile;
    Value prefDict;
};
