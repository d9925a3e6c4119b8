// Asks the time servers in the background, again and again: that gives the trusted clock its time and tells
// whether the internet can be reached.
#pragma once

#include "plugins/online/QxInternetConfigData.h"

#include <array>
#include <atomic>
#include <memory>

class QxInternetThread {
public:
    void StartInternetMonitorThread(const QxInternetConfigData& config);
    void StopInternetMonitorThread();   // returns at once; the loop ends by itself
    bool IsThreadRunning() const { return loop_ && loop_->running; }
    std::int64_t CurrentMillis() const { return loop_ ? loop_->currentMillis.load() : 0; }   // as last polled
    bool IsInternetConnected() const { return !loop_ || loop_->isInternetConnected; }

    // These block. The first asks one server after the other, each once, until one tells the time or nobody wants it.
    struct Answer {
        std::int64_t millis = 0;   // 0 or less: none
        int statusCode = 404;      // of the last one asked
    };
    static inline const std::atomic<bool> always = true;
    static Answer GetCurrentMillis(QxInternetConfigData& config, const std::atomic<bool>& isWanted = always);
    static Answer GetMillisFromHTTPServer(const std::string& server, int timeoutInMillis);
    static Answer GetMillisFromNTPServer(const std::string& server);
    static std::int64_t GetTimeFromNTPServerResponse(const std::array<std::uint8_t, 48>& ntpData);

    // The waits between polls, in milliseconds: 3000, 4000, 5000 ... 21000, 21000; a failure begins anew.
    struct Pace {
        int wait = 0, increment = 0;
        int next(bool answered, const QxInternetConfigData& config);
    };

private:
    struct Loop {
        std::atomic<bool> running = true;
        std::atomic<std::int64_t> currentMillis = 0;
        std::atomic<bool> isInternetConnected = true;
    };
    static void poll(QxInternetConfigData config, Loop& loop, class Timer clock);
    std::shared_ptr<Loop> loop_;
};
