// The suite's everyday tools: files, times, texts. What fails is told by QxPluginsLogs and gives an empty result.
#pragma once

#include "plugins/core/Value.h"

#include <chrono>
#include <functional>
#include <vector>

// A date and time as a calendar and a clock on the wall show them, without a time zone.
using DateTime = std::chrono::sys_time<std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>>;

struct Calendar {
    int year, month, day, weekday, hour, minute, second, tenThousandths;   // Sunday is weekday 0
    std::string weekdayName() const;
};

namespace picture {
struct Image;
}

struct Util {
    // Folders. Patterns know "*" and "?".
    static void CreateDirectory(const std::string& filePath);   // the one that the file lies in
    static bool IsFileExist(const std::string& filePath);       // an empty one counts as missing
    static bool IsDirectoryExist(const std::string& dirPath);
    static bool DeleteFile(const std::string& filePath);
    static std::vector<std::string> SearchFileAtPath(const std::string& path, const std::string& pattern, bool deep);
    static std::vector<std::string> SearchDirectoriesAtPath(const std::string& path, const std::string& pattern,
                                                            bool deep);
    static void DeleteFileRegex(const std::string& parentDir, const std::string& pattern, bool deep);
    static bool DeleteFileRegex(const std::string& start);                           // all files whose path begins so
    static bool DeleteDirectory(const std::string& directoryPath, bool recursive);   // its content; it stays itself
    static void DeleteDirectory(const std::string& path);                            // only files, at every depth
    static void DeleteDirectoriesRegex(const std::string& parentDir, const std::string& pattern,
                                       bool deep);                 // as above
    static bool DeleteFolderContent(const std::string& dirPath);   // stops at a folder that isn't empty
    static void CopyDirectory(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs,
                              const std::string& ignoreExtension = "",
                              const std::vector<std::string>& foldersToIgnore = {});
    static std::string CombinePersistancePath(const std::string& fileName);   // in the suite's data folder
    static std::string GetExternalStoragePath();

    // Whole files. A written one takes the old one's place in one step: whoever is killed meanwhile has one of both.
    static std::string ReadAllBytes(const std::string& filePath);
    static std::string ReadFile(const std::string& filePath, const std::string& logPrefix = "");
    static std::vector<std::string> ReadLines(const std::string& filePath, const std::string& logPrefix = "");
    static bool WriteFile(const std::string& filePath, std::string_view bytes, const std::string& logPrefix = "");
    static bool WriteFile(const std::string& filePath, std::string_view bytes, const char* logPrefix) {
        return WriteFile(filePath, bytes, std::string(logPrefix));   // which would pass for `true` below
    }
    static bool WriteFile(const std::string& filePath, std::string_view dataToWrite, bool append,
                          const std::string& logPrefix = "");
    using OnRead = std::function<void(const std::string& bytes)>;   // empty when there was nothing to read
    static void ReadFile_Asynchronous(const std::string& filePath, OnRead callback, const std::string& logPrefix = "");

    // Files that are packed with the game, below data/ and whatever their ending.
    static std::string ReadFileFromResourceFolder(const std::string& filePath);   // trimmed
    static std::string ReadFileFromResourceFolder_Bytes(const std::string& filePath);
    static std::vector<std::string> ResourcesIn(const std::string& folder);   // their paths, in order

    static std::string ReadFromExternalStorage_Android(const std::string& fileName);
    static std::string WriteFileInExternal_Android(const std::string& fileName, const std::string& data);   // its path

    // One value, with all that it holds, in a binary file.
    static bool WriteObjectToStorage(const Value& object, const std::string& fileName);
    static Value ReadObjectFromStorage(const std::string& fileName);   // none when it can't be read

    static void LoadImageFromFilePath(const std::string& path,
                                      std::function<void(const picture::Image&)> callback);   // in a later frame
    static picture::Image LoadTextureFromFile(const std::string& filePath);   // empty when there is none
    static void SaveTextureInLocalStorage(const picture::Image& texture, const std::string& filePath);   // throws

    // Packed texts; none when they are empty or damaged.
    static std::optional<std::string> DecompressBytes(std::string_view compressedBytes);
    static std::optional<std::string> DecompressToString(std::string_view compressedBase64String);
    static std::optional<std::string> CompressToString(std::string_view data);
    static std::string GenerateMD5FromString(std::string_view input);   // letters beyond ASCII count as "?"
    static std::string GenerateMD5(const std::string& filePath);

    // Time. Milliseconds count from 1970 on the calendar that is given: local ones stay local.
    static DateTime Now();
    static DateTime UtcNow();
    static Calendar GetCalendar(DateTime time);
    static std::int64_t GetMilliSeconds(DateTime time);
    static DateTime GetDateFromMillis(double milliseconds);
    static DateTime GetDateFromMillis(const std::string& milliseconds);
    static std::int64_t GetMillisFromServerTime(const std::string& time);   // "Sun, 06 Nov 1994 08:49:37 GMT"; else 0
    static std::string GetTimestamp();                                      // 1994110608493700000
    static std::string GetTimeStampWithDate();                              // 6_8_49_37
    static void StartProcessWatchTimer();
    static void StopProcessWatchTimer(const std::string& logMsg);   // the debug log says how long it took

    // Members of a JSON record. Those marked so throw when the value can't be converted.
    static Value GetObjectFromJson(const Value& jsonData, const std::string& key, const Value& defValue);
    static std::string GetStringFromJson(const Value& jsonData, const std::string& key, const std::string& defValue);
    static int GetIntFromJson(const Value& jsonData, const std::string& key, int defValue);         // throws
    static float GetFloatFromJson(const Value& jsonData, const std::string& key, float defValue);   // throws
    static std::int64_t GetLongFromJson(const Value& jsonData, const std::string& key,
                                        std::int64_t defValue);   // throws
    static bool GetBoolFromJson(const Value& jsonData, const std::string& key, bool defValue);
    static std::optional<std::string> GetValueFromDictonary(const Value& jsonData, const std::string& key);

    template<class T> static T ConvertStringTo(const std::string& value, T defaultValue);   // also for flags and texts
    static int ConvertStringToInt(const std::string& value, int defaultValue);
    static std::int64_t ConvertStringToLong(const std::string& value, std::int64_t defaultValue);
    static double ConvertStringToDouble(const std::string& value, double defaultValue);

    static bool IsNetworkAvailable();

    // Phones of one maker that the game names in its data; others are all good.
    static bool isDeviceUnsupported();
    static bool isLowEndDevice();
};
