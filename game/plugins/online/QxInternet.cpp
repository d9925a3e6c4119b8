/*
 * Decides when the internet watch runs and with which configuration. Each frame tries to start it,
 * so a watch that was stopped by a pause or ended by an exception comes back by itself.
 * Terminating clears the flag that those attempts look at.
 */
#include "plugins/online/QxInternet.h"

#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/core/Workers.h"
#include "plugins/online/GameBalancingPlugin.h"

COMPONENT(QxInternet);

QxInternet& QxInternet::Instance() {
    if (!instance) instance = makeObject("QxInternetPlugin")->add<QxInternet>();
    return *instance;
}

void QxInternet::onCreate() {
    keepAcrossScenes(object);
    // The defaults come first, because UpdateConfigData leaves configData as it is when there is
    // no data file.
    configData = QxInternetConfigData::GetDefaultData();
    UpdateConfigData();   // as the last start left it
    GameBalancingPlugin::OnGameBalancingInitializeComplete.add(this, &QxInternet::UpdateConfigData);
    GameBalancingPlugin::OnFileDownloadComplete.add(this, &QxInternet::onFileDownloadComplete);
}

void QxInternet::onFileDownloadComplete(const std::string& fileName) {
    if (fileName.find(QxInternetConfigData::fileName) != fileName.npos) UpdateConfigData();
}

// A watch that goes on keeps the configuration with which it began.
void QxInternet::UpdateConfigData() {
    const std::string json = GameBalancingPlugin::GetFileData(QxInternetConfigData::fileName);
    if (!json.empty()) configData = QxInternetConfigData::read(json);
}

void QxInternet::InitializeInternetMonitoring() {
    // Set even without time servers: if a later data file names some, the next frame starts the
    // watch.
    isInternetMonitoringInitialized = true;
    if (!hasTimeServers()) QxPluginsLogs::LogImportant("No time server is named: the clock is the phone's own");
    StartInternetMonitoringThread();
}

void QxInternet::TerminateInternetMonitoring() {
    isInternetMonitoringInitialized = false;
    StopInternetMonitoringThread();
}

void QxInternet::StartInternetMonitoringThread() {
    if (isInternetMonitoringInitialized && !paused_ && hasTimeServers() &&
        !currentInternetCheckThread.IsThreadRunning())
        currentInternetCheckThread.StartInternetMonitorThread(configData);
}

void QxInternet::onAppPause(bool paused) {
    paused_ = paused;
    if (paused) StopInternetMonitoringThread();
}

void QxInternet::GetCurrentTimeMillisFromServer(std::function<void(std::int64_t)> callback) const {
    // Here the callback runs at once on the caller's thread, not on a worker.
    if (!hasTimeServers()) return callback(0);
    // The worker gets its own configuration, since asking moves the server index and counts
    // failures. Those counts end with the copy.
    workers::start([config = configData, callback = std::move(callback)]() mutable {
        callback(QxInternetThread::GetCurrentMillis(config).millis);
    });
}

bool QxInternetConnection::IsInternetConnected() {
    // Before the first poll the watch reports a connection, so until then the system's answer
    // decides.
    return Util::IsNetworkAvailable() && QxInternet::Instance().IsInternetConnected();
}
