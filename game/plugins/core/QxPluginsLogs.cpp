/*
 * Gives messages a prefix and hands them to QxMainThreadHelper, which runs the writing. Lines
 * behind the debug gate pass through Log_Internal and reach both the log file and Log_Native;
 * LogImportant skips gate and file. fileLock guards writerStream and logFilePath together.
 * NativeLogs::Initialize has to come first, since the file's path is built on baseFolderPath and
 * PrintLog drops its message while that is empty.
 */
#include "plugins/core/QxPluginsLogs.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"

#include <filesystem>
#include <fstream>
#include <mutex>

namespace {

std::mutex fileLock;   // inside the editor every thread writes by itself
std::ofstream writerStream;

}   // namespace

void QxPluginsLogs::DebugLogEnabled(bool on) {
    // Does nothing until NativeLogs::Initialize has set the folder; the flag below changes either
    // way.
    NativeLogs::SetNativeLogStateFlag(on);
    isQxPluginsDebugOn = on;
}

void QxPluginsLogs::Log_Formatted(std::string_view msg, const std::vector<Value>& values) {
    // When a value is lacking there is no finished line, so the raw text goes to logNote and
    // reaches neither the file nor the phone's log.
    if (const auto line = format(msg, values))
        Log_Internal(*line);
    else
        logNote("a log line lacks a value: " + std::string(msg));
}

void QxPluginsLogs::Log_Internal(const std::string& message) {
    if (message.empty()) return;
    const std::string text = "Qx_Logger: " + message;
    // The lambda keeps its own copy of the text, as it may run after this call has returned.
    QxMainThreadHelper::ExecuteLogsOnMainThread([text] { WriteLogDataToFile(text), Log_Native(text); }, text);
}

void QxPluginsLogs::LogException(const std::exception& e, std::string_view logPrefix) {
    if (logPrefix.empty())
        Log("Exception:{0}", e.what());
    else
        Log("{0}->>Exception:{1}", logPrefix, e.what());
}

void QxPluginsLogs::LogImportant(const std::string& msg) {
    if (msg.empty()) return;
    const std::string text = "QxLogger->" + msg;
    QxMainThreadHelper::ExecuteLogsOnMainThread([text] { Log_Native(text); }, text);
}

void QxPluginsLogs::Log_Native(const std::string& message) {
    if (isEditor)
        logNote(message);
    else
        NativeLogs::PrintLog(message);
}

void QxPluginsLogs::WriteLogDataToFile(const std::string& dataToWrite) {
    if (!isQxPluginsDebugOn) return;
    const std::lock_guard guard(fileLock);
    // Chosen once, at the first line written: Monday, 9:05:03 gives Log_Monday_9_5_3.txt. Destroy
    // leaves the path as it is, so a later line is appended under the same name.
    if (logFilePath.empty()) {
        const Calendar now = Util::GetCalendar(Util::Now());
        logFilePath = NativeLogs::baseFolderPath + "//LogFiles/Log_" + now.weekdayName() + "_" +
                      std::to_string(now.hour) + "_" + std::to_string(now.minute) + "_" + std::to_string(now.second) +
                      ".txt";
        settings().set("log_file_count", settings().getInt("log_file_count") + 1);
    }
    if (!writerStream.is_open()) {
        std::error_code none;
        std::filesystem::create_directories(std::filesystem::path(logFilePath).parent_path(), none);
        writerStream.open(logFilePath, std::ios::app | std::ios::binary);
    }
    if (writerStream << dataToWrite << std::endl) return;   // a crash is what the last lines are for
    logNote("QxPlugins->WriteLogDataToFile->>Exception:" + logFilePath);
    // A fresh stream is closed and has no error bits, so the next line tries to open the file
    // again.
    writerStream = std::ofstream();
}

// A newer reply takes the place of those saved before under its name.
bool QxPluginsLogs::SaveServerResponse(const std::string& fileName, const std::string& data) {
    if (!isQxPluginsDebugOn) return true;
    const std::string file = NativeLogs::baseFolderPath + "//Debug_Data/" + fileName;
    Util::DeleteFileRegex(file);
    return Util::WriteFile(file + "_" + Util::GetTimeStampWithDate() + ".txt", data, false);
}

void QxPluginsLogs::Destroy() {
    LogImportant("Destroy Called for VelmoraPluginLogs");
    const std::lock_guard guard(fileLock);
    writerStream = std::ofstream();
    // The stream is closed before this. A run that ends with debugging on keeps its file for
    // reading.
    if (!logFilePath.empty() && !isQxPluginsDebugOn && !isEditor) std::remove(logFilePath.c_str());
}

void NativeLogs::Initialize() {
    baseFolderPath = QxPluginHost::GetQxPluginsDataFolderPath();
    QxMainThreadHelper::CreateInstance();
}

void NativeLogs::PrintLog(const std::string& message) {
    if (!baseFolderPath.empty()) AndroidNativeManager::NativeLog(message);
}

void NativeLogs::SetNativeLogStateFlag(bool value) {
    if (!baseFolderPath.empty()) AndroidNativeManager::SetNativeLogs(value);
}
