#pragma once

#include "plugins/core/Value.h"

// The suite's own stored values. Each change is on the disk when the call returns; any thread may call.
// What the game itself saves stands in settings().
class QxPlayerPref {
public:
    // While one stands, what its thread changes is saved as a whole at its end.
    struct Together {
        Together();
        ~Together();
        Together(const Together&) = delete;
    };

    static void CreateInstance();   // reads the file; any other call but HasKey and the deletions does it if need be

    static void PutValue(const std::string& key, const Value& value);
    static void SetInt(const std::string& key, std::int32_t value) { PutValue(key, value); }
    static void SetLong(const std::string& key, std::int64_t value) { PutValue(key, value); }
    static void SetFloat(const std::string& key, float value) { PutValue(key, value); }
    static void SetDouble(const std::string& key, double value) { PutValue(key, value); }
    static void SetBool(const std::string& key, bool value) { PutValue(key, value); }
    static void SetString(const std::string& key, const std::string& value) { PutValue(key, value); }

    static Value GetValue(const std::string& key);
    template<class T> static T Get(const std::string& key, const T& defValue) {
        return storedAs(GetValue(key), defValue);
    }
    static std::int32_t GetInt(const std::string& key, std::int32_t defValue) { return Get(key, defValue); }
    static std::int64_t GetLong(const std::string& key, std::int64_t defValue) { return Get(key, defValue); }
    static float GetFloat(const std::string& key, float defValue) { return Get(key, defValue); }
    static double GetDouble(const std::string& key, double defValue) { return Get(key, defValue); }
    static bool GetBool(const std::string& key, bool defValue) { return Get(key, defValue); }
    static std::string GetString(const std::string& key, const std::string& defValue) { return Get(key, defValue); }

    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();
    static void DeleteAllKeyIfContains(const std::string& key);   // a part of it
};
