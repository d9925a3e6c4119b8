#include "plugins/online/Timer.h"

#include "phone/DeviceClock.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Workers.h"
#include "plugins/online/NetworkUtil.h"
#include "plugins/online/QxInternet.h"

#include <atomic>
#include <ctime>

// Milliseconds since the machine was started. Unlike the usual steady clock it counts on while the machine sleeps.
static std::int64_t machineCount() {
    timespec now;
    clock_gettime(CLOCK_BOOTTIME, &now);
    return std::int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1'000'000;
}

bool Timer::IsTimerReady() const {
    const std::lock_guard held(clock_->lock);
    return clock_->initialServerTime > 0;
}

std::int64_t Timer::CurrentMilliSeconds() const {
    const std::lock_guard held(clock_->lock);
    if (clock_->initialServerTime == 0) return deviceMilliseconds();
    return clock_->initialServerTime + machineCount() - clock_->stopwatch;
}

void Timer::SetServerTimeInMillis(std::int64_t timeInMillis, bool shouldForceUpdate) {
    constexpr std::int64_t smallDifference = 10000;
    const std::lock_guard held(clock_->lock);
    const std::int64_t count = machineCount();
    const bool isClose =
        clock_->initialServerTime > 0 &&
        std::abs(timeInMillis - (clock_->initialServerTime + count - clock_->stopwatch)) <= smallDifference;
    if (timeInMillis <= 0 || (isClose && !shouldForceUpdate)) return;
    clock_->initialServerTime = timeInMillis;
    clock_->stopwatch = count;
}

void Timer::SetServerTimeFromServerResponse(const ResponseHeader& response) {
    SetServerTimeInMillis(Util::GetMillisFromServerTime(response.Date()), true);
}

void Timer::RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback, int retryCount,
                                         double timeoutInSec) {
    QxInternet::Instance().startTask(refresh(*this, std::move(callback), retryCount, timeoutInSec));
}

// A time that comes after its try has been given up still sets the clock, and ends a later try; a failure doesn't.
Task Timer::refresh(Timer clock, std::function<void(std::int64_t)> callback, int retryCount, double timeoutInSec) {
    const auto found = std::make_shared<std::atomic<std::int64_t>>(0);
    for (; retryCount > 0 && *found == 0; --retryCount) {
        const auto isOver = std::make_shared<std::atomic<bool>>(false);
        QxInternet::Instance().GetCurrentTimeMillisFromServer([found, isOver, clock](std::int64_t time) mutable {
            clock.SetServerTimeInMillis(time, true);
            if (time > 0) *found = time;
            *isOver = true;
        });
        const double end = realTime() + timeoutInSec;
        while (!*isOver && *found == 0 && realTime() < end) co_await nextFrame();
    }
    if (callback) callback(*found);
}

QxTimer& QxTimer::Instance() {
    if (!instance) {
        instance = std::make_shared<QxTimer>();
        PluginsManager::OnApplicationPaused.add(instance.get(), &QxTimer::onApplicationPaused);
    }
    return *instance;
}

void QxTimer::Initialize() {
    if (!IsTimerReady()) RefreshCurrentTimeFromServer();
}

void QxTimer::RefreshCurrentTimeFromServer(std::function<void(std::int64_t)> callback) {
    if (callback) waiting_.push_back(std::move(callback));
    if (std::exchange(isRefreshing_, true)) return;
    Timer::RefreshCurrentTimeFromServer([this](std::int64_t time) { answer(time); }, 3, 5);
}

void QxTimer::answer(std::int64_t time) {
    QxPluginsLogs::LogImportant("QxTimer->>RefreshCurrentTimeFromServer->>Server Time: " + std::to_string(time));
    isRefreshing_ = false;
    for (const auto& callback : std::exchange(waiting_, {})) callback(time);
}

void QxTimer::onApplicationPaused(bool paused) {
    OnTimerPause(paused, CurrentMilliSeconds());
    if (!paused) RefreshCurrentTimeFromServer();
}

bool QxTimer::isTrusted() const { return IsTimerReady() || !QxInternet::Instance().hasTimeServers(); }

void QxDateTimeUtility::Initialize() {
    const QxInternetConfigData config = QxInternetConfigData::GetDefaultData();
    const auto server = std::ranges::find_if(config.timeServersList, &QxInternetConfigData::isWebServer);
    if (server == config.timeServersList.end()) return QxPluginsLogs::Log("QxDateTimeUtility->>No web server is named");
    clock = Timer();
    workers::start([clock = clock, server = *server, timeout = config.timeoutInMillis]() mutable {
        clock.SetServerTimeInMillis(QxInternetThread::GetMillisFromHTTPServer(server, timeout).millis, true);
    });
}

DateTime QxDateTimeUtility::GetCurrentLocalTime() {
    return GetCurrentUTCTime() + std::chrono::minutes(localOffsetMinutes());
}
