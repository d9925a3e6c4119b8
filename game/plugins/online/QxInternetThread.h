// Asks the time servers in the background, again and again: that gives the trusted clock its time and tells
// whether the internet can be reached.
#pragma once

#include "plugins/online/QxInternetConfigData.h"

#include <atomic>
#include <condition_variable>
#include <functional>
#include <memory>
#include <mutex>

class QxInternetThread {
public:
    explicit QxInternetThread(QxInternetConfigData config) : configData(std::move(config)) {}
    ~QxInternetThread() { StopInternetMonitorThread(); }

    void StartInternetMonitorThread();
    void StopInternetMonitorThread();   // returns at once; the loop ends by itself
    bool IsThreadRunning() const;
    std::int64_t CurrentMillis() const { return state_->currentMillis; }   // as last polled; not above 0: none
    bool IsInternetConnected() const { return state_->isInternetConnected; }

    // Asks one server after the other until one tells the time. Blocks; 0 when none does.
    struct Answer {
        std::int64_t millis = 0;
        int statusCode = 404;   // of the last one asked
    };
    struct Stop;
    static Answer GetCurrentMillis(const QxInternetConfigData& config, Stop& stop);
    static Answer GetMillisFromHTTPServer(const std::string& server, int timeoutInMillis, Stop& stop);
    static Answer GetMillisFromNTPServer(const std::string& server, Stop& stop);
    static std::int64_t GetTimeFromNTPServerResponse(const std::array<std::uint8_t, 48>& ntpData);

    // A wait that can be called off from another thread.
    struct Stop {
        std::mutex lock;
        std::condition_variable changed;
        bool asked = false;

        bool sleep(int millis);   // false: called off
        void ask();
        bool isAsked();
    };

    // The waits between polls: 3, 4, 5 ... 21, 21 seconds; a failure begins anew.
    struct Pace {
        int wait, increment = 0;
        int next(bool answered, const QxInternetConfigData& config);
    };

private:
    struct State {
        std::atomic<std::int64_t> currentMillis = 0;
        std::atomic<bool> isInternetConnected = true;
    };
    struct Loop : Stop {
        std::atomic<bool> running = true;
    };
    static void poll(QxInternetConfigData config, std::shared_ptr<State> state, std::shared_ptr<Loop> loop);

    QxInternetConfigData configData;
    std::shared_ptr<State> state_ = std::make_shared<State>();   // a look-up that hangs may outlive the game
    std::shared_ptr<Loop> loop_;
};
