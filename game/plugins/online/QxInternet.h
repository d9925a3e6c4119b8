// Keeps the watch over the internet alive while the game is in front.
#pragma once

#include "plugins/online/QxInternetThread.h"

class QxInternet : public Component {
public:
    static QxInternet& Instance();

    void InitializeInternetMonitoring();
    void TerminateInternetMonitoring();
    void StopInternetMonitoringThread();   // only until the next frame
    bool IsInternetMonitoringInProgress() const;
    bool IsInitialized() const { return isInternetMonitoringInitialized; }
    bool IsInternetConnected() const;             // as the last poll found it; true before the first
    static std::int64_t CurrentTimeMillis();      // of the trusted clock
    std::int64_t CurrentRealTimeMillis() const;   // as last polled; 0 before
    void UpdateConfigData();                      // from the data file

    // Asks the servers once. Calls back on a thread of its own; 0: none answered.
    void GetCurrentTimeMillisFromServer(std::function<void(std::int64_t)> callback) const;

    void onCreate() override;
    void onFrame() override { StartInternetMonitoringThread(); }
    void onAppPause(bool paused) override;
    void onAppQuit() override { TerminateInternetMonitoring(); }
    void onDestroy() override;

private:
    void StartInternetMonitoringThread();
    void onFileDownloadComplete(const std::string& fileName);

    bool isInternetMonitoringInitialized = false, paused_ = false;
    QxInternetConfigData configData = QxInternetConfigData::GetDefaultData();
    std::unique_ptr<QxInternetThread> currentInternetCheckThread;
};

struct QxInternetConnection {
    static void StartInternetMonitoring();
    static void StopInternetMonitoring();
    static void ResumeInternetMonitoring() { StartInternetMonitoring(); }
    static void PauseInternetMonitoring();
    static bool IsInternetConnected();
};
