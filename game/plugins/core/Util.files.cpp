// Files and folders.
#include "plugins/core/Util.h"
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/AndroidPermissionUtil.h"
#include "plugins/core/ObjectStorage.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Workers.h"

#include "core/files.h"
#include "core/work_time.h"
#include "core/world.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include <fnmatch.h>

namespace fs = std::filesystem;

namespace {

double now() { return workMs(CLOCK_MONOTONIC) / 1000; }

void logTime(const std::string& logPrefix, double start, const std::string& filePath) {
    QxPluginsLogs::Log("{0}TimeTaken Seconds: {1}, File: {2}", logPrefix, now() - start, filePath);
}

// The pattern is a shell pattern such as "*.txt" and is held against the last part of the path
// alone, not the folders before it.
template<class Iterator>
std::vector<std::string> search(const std::string& path, const std::string& pattern, fs::file_type type) {
    std::vector<std::string> found;
    std::error_code fault;
    // Faults go to the error code instead of being thrown: a missing folder gives an empty list,
    // and a walk that breaks off gives what it had found. A successful increment resets the code,
    // so an entry without a readable status is only passed over.
    for (Iterator it(path, fs::directory_options::skip_permission_denied, fault), end; !fault && it != end;
         it.increment(fault))
        if (it->status(fault).type() == type && fnmatch(pattern.c_str(), it->path().filename().c_str(), 0) == 0)
            found.push_back(it->path());
    return found;
}

std::vector<std::string> search(const std::string& path, const std::string& pattern, bool deep, fs::file_type type) {
    return deep ? search<fs::recursive_directory_iterator>(path, pattern, type)
                : search<fs::directory_iterator>(path, pattern, type);
}

// Without waiting for the disk: stores change often, and a program that is killed loses nothing.
bool replace(const std::string& filePath, std::string_view bytes) { return replaceFile(filePath, bytes, false); }

bool addTo(const std::string& filePath, std::string_view bytes) {
    // The flush comes before the test, since a full disk may show only when the buffer is written
    // out.
    return bool(std::ofstream(filePath, std::ios::binary | std::ios::app) << bytes << std::flush);
}

// Collects the entries first, so callers can delete them without disturbing an open iterator. On a
// fault the list may be cut short.
std::vector<fs::path> contentOf(const std::string& folder, std::error_code& fault) {
    std::vector<fs::path> all;
    for (fs::directory_iterator it(folder, fault), end; !fault && it != end; it.increment(fault)) all.push_back(*it);
    return all;
}

// Reads errno, so it has to be called right after the step that failed, before another call
// changes it.
std::runtime_error failure() { return std::runtime_error(std::strerror(errno)); }

}   // namespace

// Folders.

void Util::CreateDirectory(const std::string& filePath) {
    // The path names a file, and its folder is what gets made: "a/b/c.txt" makes a/b. To make a
    // folder itself, end the path with a slash: "a/b/" makes a/b too.
    const fs::path folder = fs::path(filePath).parent_path();
    std::error_code fault;
    if (folder.empty() || fs::exists(folder, fault)) return;
    fs::create_directories(folder, fault);
    if (fault) return QxPluginsLogs::LogException(std::system_error(fault));
    QxPluginsLogs::Log("Created Directory, filePath: {0}", filePath);
}

bool Util::IsFileExist(const std::string& filePath) {
    std::error_code fault;
    // An empty file counts as not there, for ReadAllBytes and ReadObjectFromStorage as well.
    return fs::is_regular_file(filePath, fault) && fs::file_size(filePath, fault) > 0 && !fault;
}

bool Util::IsDirectoryExist(const std::string& dirPath) {
    std::error_code fault;
    return fs::is_directory(dirPath, fault);
}

bool Util::DeleteFile(const std::string& filePath) {
    std::error_code fault;
    const bool deleted = fs::is_regular_file(filePath, fault) && fs::remove(filePath, fault);
    // A file that isn't there is no fault to log; the answer is just false.
    if (fault && fault != std::errc::no_such_file_or_directory) QxPluginsLogs::LogException(std::system_error(fault));
    return deleted;
}

std::vector<std::string> Util::SearchFileAtPath(const std::string& path, const std::string& pattern, bool deep) {
    return search(path, pattern, deep, fs::file_type::regular);
}

std::vector<std::string> Util::SearchDirectoriesAtPath(const std::string& path, const std::string& pattern, bool deep) {
    return search(path, pattern, deep, fs::file_type::directory);
}

void Util::DeleteFileRegex(const std::string& parentDir, const std::string& pattern, bool deep) {
    for (const std::string& file : SearchFileAtPath(parentDir, pattern, deep)) DeleteFile(file);
}

// Takes the beginning of a path, not a pattern: "logs/shop" deletes logs/shop_1.txt but leaves
// logs/old/shop.txt. True means that the folder was there, not that a file was deleted.
bool Util::DeleteFileRegex(const std::string& start) {
    const std::string folder = start.substr(0, start.rfind('/'));
    if (!IsDirectoryExist(folder)) {
        QxPluginsLogs::LogImportant("no folder " + folder);
        return false;
    }
    // Found paths begin with the folder just as it is written in start, double slashes included,
    // so comparing the texts works.
    for (const std::string& file : SearchFileAtPath(folder, "*", false))
        if (file.starts_with(start)) DeleteFile(file);
    return true;
}

// Removes what is in the folder, subfolders included, and keeps the folder itself. The flag has no
// effect. An item that can't be removed is logged and passed over; false is only for a folder that
// can't be listed.
bool Util::DeleteDirectory(const std::string& directoryPath, bool) {
    std::error_code fault;
    const auto items = contentOf(directoryPath, fault);
    if (fault) QxPluginsLogs::Log("Problem in Deleting Directory:{0}", directoryPath);
    if (fault) return false;
    for (const fs::path& item : items) {
        fs::remove_all(item, fault);
        if (fault) QxPluginsLogs::Log("Problem in Deleting File:{0}, Exception:{1}", item.string(), fault.message());
    }
    return true;
}

void Util::DeleteDirectory(const std::string& path) { DeleteFileRegex(path, "*", true); }

void Util::DeleteDirectoriesRegex(const std::string& parentDir, const std::string& pattern, bool deep) {
    // This is the overload with one argument, which deletes the files at any depth, so the folders
    // found are emptied of files but stay.
    for (const std::string& folder : SearchDirectoriesAtPath(parentDir, pattern, deep)) DeleteDirectory(folder);
}

bool Util::DeleteFolderContent(const std::string& dirPath) {
    std::error_code fault;
    std::vector<fs::path> items = contentOf(dirPath, fault);
    // fs::remove takes a folder only when it is empty, so one with content is a fault, and the
    // first fault stops the rest. With files in front, such a folder doesn't hold them back.
    std::partition(items.begin(), items.end(),
                   [](const fs::path& item) { return !fs::is_directory(item); });   // files first
    for (const fs::path& item : items)
        if (!fault) fs::remove(item, fault);
    if (fault) logProblem("can't empty " + dirPath + ": " + fault.message());
    return !fault;
}

void Util::CopyDirectory(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs,
                         const std::string& ignoreExtension, const std::vector<std::string>& foldersToIgnore) {
    const auto ignored = [&](const std::string& path) {
        return (!ignoreExtension.empty() && path.ends_with(ignoreExtension)) ||
               std::any_of(foldersToIgnore.begin(), foldersToIgnore.end(),
                           [&](const std::string& part) { return path.find(part) != path.npos; });
    };
    std::error_code fault;
    fs::create_directories(destDirName, fault);
    for (const fs::path& item : contentOf(sourceDirName, fault)) {
        const std::string target = destDirName + "/" + item.filename().string();
        if (fs::is_directory(item, fault)) {
            if (copySubDirs) CopyDirectory(item, target, true);   // what is ignored counts only at the top
        } else if (!ignored(item)) {
            // A file of that name is overwritten, and one that can't be copied is logged while the
            // others go on.
            fs::copy_file(item, target, fs::copy_options::overwrite_existing, fault);
            if (fault) logProblem("can't copy to " + target + ": " + fault.message());
        }
    }
}

std::string Util::CombinePersistancePath(const std::string& fileName) {
    return QxPluginHost::GetQxPluginsDataFolderPath() + "/" + fileName;
}

std::string Util::GetExternalStoragePath() {
    const std::string path = AndroidNativeManager::GetExternalStoragePath();
    QxPluginsLogs::Log("External Path for Android: {0}", path);
    // Without an external path the suite's own data folder takes its place.
    return path.empty() ? QxPluginHost::GetQxPluginsDataFolderPath() : path;
}

std::string Util::ReadFromExternalStorage_Android(const std::string& fileName) {
    if (!AndroidPermissionUtil::IsPermissionGranted(AndroidPermissionUtil::PERMISSION_WRITE_EXTERNAL_STORAGE))
        return {};
    const std::string text =
        AndroidNativeManager::CallStatic<std::string>(AndroidNativeManager::CLASS_UTIL, "readFileFromExternalStorage",
                                                      AndroidNativeManager::GetContextForAndroid(), fileName);
    QxPluginsLogs::LogImportant("Data : " + text);
    return text;
}

std::string Util::WriteFileInExternal_Android(const std::string& fileName, const std::string& data) {
    return AndroidNativeManager::CallStatic<std::string>(AndroidNativeManager::CLASS_UTIL, "writeFileInExternalStorage",
                                                         fileName, data);
}

// Whole files.

std::string Util::ReadAllBytes(const std::string& filePath) {
    // Missing and empty files can't be told apart by the result.
    if (!IsFileExist(filePath)) {
        QxPluginsLogs::Log("Qx_Util->>ReadAllBytes->>File Not Exist, File:{0}", filePath);
        return {};
    }
    return contentOf(filePath).value_or("");
}

std::string Util::ReadFile(const std::string& filePath, const std::string& logPrefix) {
    QxPluginsLogs::Log("{0}File path : {1}", logPrefix, filePath);
    const double start = now();
    std::string bytes = ReadAllBytes(filePath);
    logTime(logPrefix, start, filePath);
    return bytes;
}

std::vector<std::string> Util::ReadLines(const std::string& filePath, const std::string& logPrefix) {
    std::vector<std::string> lines;
    std::istringstream text(ReadFile(filePath, logPrefix + "ReadLines->>"));
    // Both kinds of line ending come out alike: "a\r\nb\n" gives "a" and "b", and the last line
    // break adds no empty line.
    for (std::string line; std::getline(text, line);) {
        if (line.ends_with('\r')) line.pop_back();
        lines.push_back(std::move(line));
    }
    return lines;
}

bool Util::WriteFile(const std::string& filePath, std::string_view bytes, const std::string& logPrefix) {
    // This overload refuses empty data and leaves the file alone. The one with append accepts it,
    // so an empty text written there without appending leaves an empty file.
    if (!bytes.empty()) return WriteFile(filePath, bytes, false, logPrefix);
    QxPluginsLogs::Log("{0}bytes are null or empty not writing file, path={1}", logPrefix, filePath);
    return false;
}

bool Util::WriteFile(const std::string& filePath, std::string_view dataToWrite, bool append,
                     const std::string& logPrefix) {
    const double start = now();
    // Has to come before the write, as opening a file in addTo doesn't make its folder.
    CreateDirectory(filePath);
    const bool written = append ? addTo(filePath, dataToWrite) : replace(filePath, dataToWrite);
    if (written)
        logTime(logPrefix, start, filePath);
    else
        QxPluginsLogs::LogException(failure());
    QxPluginsLogs::Log("QxUtils.WriteFile->>Write file to {0} Succeed : {1}", filePath, written);
    return written;
}

void Util::ReadFile_Asynchronous(const std::string& filePath, OnRead callback, const std::string& logPrefix) {
    if (!callback) return QxPluginsLogs::Log("{0}callback is null, returning", logPrefix);
    if (!IsFileExist(filePath)) {
        QxPluginsLogs::Log("{0}filePath: {1}, IsFileExist: False, returning", logPrefix, filePath);
        // Runs at once, on the caller's thread; only a file with content takes the way through a
        // worker and the main thread.
        return callback({});
    }
    workers::start([filePath, callback = std::move(callback), logPrefix] {
        // ReadFile runs in the capture list, so the slow part is done on the worker while this
        // action is being built; the main thread gets the finished bytes.
        QxMainThreadHelper::ExecuteActionOnMainThread(
            [bytes = ReadFile(filePath, logPrefix), callback = std::move(callback)] { callback(bytes); });
    });
}

// Files that are packed with the game.

namespace {

// "VelmoraGamesData/names" for data/VelmoraGamesData/names.txt. What isn't listed here can't be asked for.
using Packed = std::map<std::string, std::string>;

struct Files {
    STATIC(Packed, all);
    STATIC(bool, areListed) = false;
    static inline std::mutex lock;
};

const Packed& packed() {
    // The first caller lists the files while others wait for it. Afterwards the map isn't changed
    // any more, so the reference can be read without the lock.
    const std::lock_guard guard(Files::lock);
    if (!std::exchange(Files::areListed, true)) {
        const fs::path root = World::current().folder();
        for (const std::string& file : search(root / "data", "*", true, fs::file_type::regular)) {
            const fs::path name = fs::path(file).lexically_relative(root);
            // The key loses "data" and the extension, the value keeps both for readFile. If two
            // files differ only in their extension, the one found first keeps the key.
            Files::all.emplace(name.lexically_relative("data").replace_extension(), name);
        }
    }
    return Files::all;
}

}   // namespace

std::string Util::ReadFileFromResourceFolder_Bytes(const std::string& filePath) {
    const std::size_t dot = filePath.rfind('.');
    // The keys have no extension, so "a/names.json" is looked up as "a/names". Without a dot rfind
    // gives npos and the whole text stays, as it does when the only dot is the first character.
    const std::string path = filePath.substr(0, dot == 0 ? filePath.npos : dot);
    QxPluginsLogs::Log("Resource Path: {0}", path);
    std::string text;
    if (const auto found = packed().find(path); found != packed().end()) World::current().readFile(found->second, text);
    return text;
}

std::string Util::ReadFileFromResourceFolder(const std::string& filePath) {
    return std::string(trimmed(ReadFileFromResourceFolder_Bytes(filePath)));
}

std::vector<std::string> Util::ResourcesIn(const std::string& folder) {
    std::vector<std::string> paths;
    // The map is sorted, so keys with the same beginning stand side by side and the loop can stop
    // at the first that differs. The beginning is plain text: "a/b" finds a/bc too, while "a/b/"
    // finds only what lies in that folder.
    for (auto it = packed().lower_bound(folder); it != packed().end() && it->first.starts_with(folder); ++it)
        paths.push_back(it->first);
    return paths;
}

// Objects in binary files.

bool Util::WriteObjectToStorage(const Value& object, const std::string& fileName) {
    CreateDirectory(fileName);
    const bool written = replace(fileName, writeObject(object));
    if (!written) QxPluginsLogs::Log("Failed to save list object to disk, Exception:{0}", failure().what());
    return written;
}

Value Util::ReadObjectFromStorage(const std::string& fileName) {
    if (!IsFileExist(fileName)) return {};
    const auto object = readObject(ReadAllBytes(fileName));
    // Only a file with content that can't be decoded is logged here; for a missing or empty one
    // the method has already returned none.
    if (!object) logProblem("Failed to read object from disk: " + fileName);
    return object.value_or(Value());
}
