// The time as a server told it, carried on by the machine's steady clock: turning the phone's clock changes nothing.
// Until a server has answered, and while the game is paused, it is the phone's own time.
#pragma once

#include "engine.h"

#include <atomic>
#include <chrono>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>

struct ResponseHeader;

// Any thread may set and read it. Times are milliseconds since 1970, UTC.
class Timer {
public:
    bool IsInitialized() const;   // it runs on a server's time
    bool IsTimerReady() const;    // it has done so at least once
    std::int64_t CurrentMilliSeconds() const;
    std::int64_t CurrentTimeInSeconds() const { return CurrentMilliSeconds() / 1000; }
    static std::int64_t CurrentRealTimeInMillis();   // as the servers were last asked

    void SetServerTimeInMillis(std::int64_t timeInMillis, bool shouldForceUpdate);
    bool ShouldUpdate(std::int64_t currentMillisFromServer) const;
    void StartStopwatch(std::int64_t serverTimeInMillis);
    void StopStopwatch();
    void SetServerTimeFromServerResponse(const ResponseHeader& response);

    // Calls back on the main thread with the time, or with 0 when no server answered.
    void RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback, int retryCount, double timeoutInSec);

private:
    // Server walks that outlive their question still set the clock, so they share it.
    struct Clock {
        mutable std::mutex lock;
        std::int64_t initialServerTime = 0;
        std::optional<std::chrono::steady_clock::time_point> stopwatch;

        std::int64_t now() const;   // with the lock held
        bool shouldUpdate(std::int64_t time) const;
        void start(std::int64_t time);
        void set(std::int64_t time, bool force);
    };
    std::shared_ptr<Clock> clock_ = std::make_shared<Clock>();

    static Task refresh(std::shared_ptr<Clock> clock, std::function<void(std::int64_t)> callback, int retryCount,
                        double timeoutInSec);
};

// The suite's one trusted clock.
class QxTimer : public Timer, public Referable {
public:
    static QxTimer& Instance();

    using PauseEvent = Event<bool, std::int64_t>;   // paused, the time just before
    STATIC(PauseEvent, OnTimerPause);
    void Initialize();
    void RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback = nullptr);

private:
    void onApplicationPaused(bool paused);
    void answer(std::int64_t time);
    std::vector<std::function<void(std::int64_t)>> callbackForRefreshCurrentTimeRequest;
};
