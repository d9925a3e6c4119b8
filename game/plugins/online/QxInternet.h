// Keeps the watch over the internet alive while the game is in front.
#pragma once

#include "plugins/online/QxInternetThread.h"

#include <functional>

class QxInternet : public Component {
public:
    static QxInternet& Instance();

    void InitializeInternetMonitoring();
    void TerminateInternetMonitoring();
    void StopInternetMonitoringThread() { currentInternetCheckThread.StopInternetMonitorThread(); }   // for a frame
    bool IsInternetMonitoringInProgress() const { return currentInternetCheckThread.IsThreadRunning(); }
    bool IsInitialized() const { return isInternetMonitoringInitialized; }
    bool IsInternetConnected() const { return currentInternetCheckThread.IsInternetConnected(); }   // at the last poll
    bool hasTimeServers() const { return !configData.timeServersList.empty(); }
    std::int64_t CurrentRealTimeMillis() const { return currentInternetCheckThread.CurrentMillis(); }
    void UpdateConfigData();   // from the data file

    // Asks the servers once. Calls back on a thread of its own; 0 or less: none answered.
    void GetCurrentTimeMillisFromServer(std::function<void(std::int64_t)> callback) const;

    void onCreate() override;
    void onFrame() override { StartInternetMonitoringThread(); }
    void onAppPause(bool paused) override;

private:
    void StartInternetMonitoringThread();
    void onFileDownloadComplete(const std::string& fileName);

    STATIC(Ref<QxInternet>, instance);
    bool isInternetMonitoringInitialized = false, paused_ = false;
    QxInternetConfigData configData;
    QxInternetThread currentInternetCheckThread;
};

struct QxInternetConnection {
    static void StartInternetMonitoring() { QxInternet::Instance().InitializeInternetMonitoring(); }
    static void ResumeInternetMonitoring() { StartInternetMonitoring(); }
    static void PauseInternetMonitoring() { QxInternet::Instance().StopInternetMonitoringThread(); }
    static void StopInternetMonitoring() { QxInternet::Instance().TerminateInternetMonitoring(); }
    static bool IsInternetConnected();
};
