// What the suite tells those who look after it.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <atomic>
#include <exception>

// Debug lines go to a file of each start and to the phone's own log, important ones to the phone's log alone.
// Any thread may call; the writing is done on the game's own.
class QxPluginsLogs {
public:
    static inline std::atomic<bool> isQxPluginsDebugOn = false;   // the gate for all but important lines
    static inline std::atomic<bool> isEditor = false;
    static bool DebugLogEnabled() { return isQxPluginsDebugOn; }
    static void DebugLogEnabled(bool on);

    // "{0}" stands for the first of the values; without values the text is taken as it is.
    template<class... Values> static void Log(std::string_view msg, const Values&... values) {
        if (!isQxPluginsDebugOn) return;
        if constexpr (sizeof...(values) == 0)
            Log_Internal(std::string(msg));
        else
            Log_Formatted(msg, {Value(values)...});
    }
    static void LogException(const std::exception& e, std::string_view logPrefix = "");
    static void LogImportant(const std::string& msg);

    static bool SaveServerResponse(const std::string& fileName, const std::string& data);   // whole, for debugging
    static void DeleteLogFiles() {}   // they go when the suite ends or the game is updated
    static void Destroy();

private:
    static void Log_Formatted(std::string_view msg, const std::vector<Value>& values);
    static void Log_Internal(const std::string& message);
    static void Log_Native(const std::string& message);
    static void WriteLogDataToFile(const std::string& dataToWrite);

    STATIC(std::string, logFilePath);
};

// The phone's own log, and the folder in which the suite keeps its log files.
struct NativeLogs {
    STATIC(std::string, baseFolderPath);
    static void Initialize();
    static void PrintLog(const std::string& message);
    static void SetNativeLogStateFlag(bool value);
};
