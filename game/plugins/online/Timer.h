// The time as a server told it, carried on by the machine's own count, also while the game or the machine rests:
// turning the phone's clock changes nothing. Until a server has answered, it is the phone's time.
#pragma once

#include "plugins/core/Util.h"

#include "engine.h"

#include <memory>
#include <mutex>

struct ResponseHeader;

// Any thread may set it, the game's own reads it; copies are the same clock. Times are milliseconds since 1970, UTC.
class Timer {
public:
    bool IsTimerReady() const;   // it runs on a server's time
    std::int64_t CurrentMilliSeconds() const;
    std::int64_t CurrentTimeInSeconds() const { return CurrentMilliSeconds() / 1000; }
    DateTime CurrentDateTime() const { return Util::GetDateFromMillis(double(CurrentMilliSeconds())); }

    void SetServerTimeInMillis(std::int64_t timeInMillis, bool shouldForceUpdate);   // small differences don't count
    void SetServerTimeFromServerResponse(const ResponseHeader& response);

    // Calls back on the main thread with the time, or with 0 when no server answered.
    void RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback, int retryCount, double timeoutInSec);

private:
    struct Clock {
        std::mutex lock;
        std::int64_t initialServerTime = 0;   // 0: none yet
        std::int64_t stopwatch = 0;           // the machine's count when the time was set
    };
    std::shared_ptr<Clock> clock_ = std::make_shared<Clock>();

    static Task refresh(Timer clock, std::function<void(std::int64_t)> callback, int retryCount, double timeoutInSec);
};

// The suite's one trusted clock.
class QxTimer : public Timer, public Referable {
public:
    static QxTimer& Instance();   // first called on the main thread

    using PauseEvent = Event<bool, std::int64_t>;   // paused, the time just before
    STATIC(PauseEvent, OnTimerPause);
    void Initialize();
    void RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback = nullptr);

    bool isAwaited() const { return isRefreshing_ && !IsTimerReady(); }   // whoever decides by the time can wait
    bool isTrusted() const;                                               // a server's, or there is none to ask

private:
    STATIC(std::shared_ptr<QxTimer>, instance);
    void onApplicationPaused(bool paused);
    void answer(std::int64_t time);
    bool isRefreshing_ = false;
    std::vector<std::function<void(std::int64_t)>> waiting_;
};

// The same at its smallest: one server is asked once, in the background.
struct QxDateTimeUtility {
    static void Initialize();
    static DateTime GetCurrentUTCTime() { return clock.CurrentDateTime(); }
    static DateTime GetCurrentLocalTime();

private:
    STATIC(Timer, clock);
};
