/*
 * Polls time servers on a worker and passes the result to the game through a shared Loop of
 * atomics. poll asks GetCurrentMillis, which tries the servers in turn by HTTP or NTP, then stores
 * time and connection, sets the clock and sleeps for as long as Pace says. Stopping just clears
 * the running flag; the waits between requests look at it, and the network waits look at whether
 * the game ends.
 */
#include "plugins/online/QxInternetThread.h"

#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/core/Workers.h"
#include "plugins/online/Timer.h"
#include "plugins/online/Transfer.h"

#include <cstring>
#include <future>
#include <thread>

#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

using namespace std::chrono_literals;
using std::chrono::steady_clock;

constexpr auto ntpTimeout = 5000ms;   // of each half: to find the server, to hear from it
constexpr auto look = 20ms;           // how often a wait looks whether the game ends
constexpr std::int64_t millisFrom1900To1970 = 2208988800'000;

std::optional<sockaddr_in> find(const std::string& host, const std::string& port) {
    // AF_INET keeps the results to IPv4, which is what makes the copy into a sockaddr_in below
    // fit.
    const addrinfo wish{.ai_family = AF_INET, .ai_socktype = SOCK_DGRAM};
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), port.c_str(), &wish, &found) != 0) return {};
    sockaddr_in address;
    std::memcpy(&address, found->ai_addr, sizeof(address));
    freeaddrinfo(found);
    return address;
}

// Nothing can break off the system's look-up; a thread that nobody waits for may outlive the game.
std::optional<sockaddr_in> addressOf(const std::string& server) {
    // "host:1123" gives port 1123; a name without a colon gets NTP's usual port 123.
    const auto colon = server.find(':');
    const std::string host = server.substr(0, colon), port = colon == server.npos ? "123" : server.substr(colon + 1);
    // The host and port are captured by value, because the detached thread may still use them
    // after this function has given up. The future of a packaged_task doesn't block when it is
    // destroyed, as one from std::async would.
    std::packaged_task<std::optional<sockaddr_in>()> lookUp([host, port] { return find(host, port); });
    auto address = lookUp.get_future();
    std::thread(std::move(lookUp)).detach();
    for (const auto end = steady_clock::now() + ntpTimeout; steady_clock::now() < end && !workers::areEnding();)
        if (address.wait_for(look) == std::future_status::ready) return address.get();
    return {};
}

bool hasAnswer(int line) {
    pollfd wanted{line, POLLIN, 0};
    // An error also ends the wait, but without POLLIN, and so counts as no answer.
    for (const auto end = steady_clock::now() + ntpTimeout; steady_clock::now() < end && !workers::areEnding();)
        if (poll(&wanted, 1, int(look.count())) != 0) return wanted.revents & POLLIN;
    return false;
}

// Ends early, with false, when nobody waits for the time any more.
bool sleep(int millis, const std::atomic<bool>& isWanted) {
    constexpr int step = 200;
    // Sleeps in steps of at most 200 ms, so a stop is noticed soon: 500 becomes 200, 200 and 100.
    for (; millis > 0 && isWanted; millis -= step)
        if (!workers::pause(std::min(millis, step) / 1000.)) return false;
    return isWanted;
}

std::int64_t bigEndian(const std::uint8_t* bytes) {
    // The first byte is widened before the shift, since a value of 128 or more would not fit an
    // int after moving 24 bits.
    return std::int64_t(bytes[0]) << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3];
}

}   // namespace

void QxInternetThread::StartInternetMonitorThread(const QxInternetConfigData& config) {
    if (IsThreadRunning()) return;
    // Every start makes a new Loop. The old worker may still be in a request, and setting its flag
    // back to true would revive it beside the new one.
    const auto loop = std::make_shared<Loop>();
    if (loop_) loop->isInternetConnected = loop_->isInternetConnected.load();   // until the first answer
    loop_ = loop;
    // The worker shares ownership of the Loop, so its state lives on even if this object is gone
    // or has begun another.
    workers::start([config, loop, clock = Timer(QxTimer::Instance())] {
        try {
            poll(config, *loop, clock);
        } catch (...) {
            loop->running = false;   // the next frame begins anew
            throw;
        }
    });
}

void QxInternetThread::StopInternetMonitorThread() {
    if (!loop_) return;
    // The Loop is kept, so the last known connection can still be read and is handed to the next
    // start.
    loop_->running = false;
    loop_->currentMillis = -1;
}

void QxInternetThread::poll(QxInternetConfigData config, Loop& loop, Timer clock) {
    Pace pace{config.updateIntervalInMillisIfNotReachable};
    int wait = 0;
    do {
        const Answer answer = GetCurrentMillis(config, loop.running);
        // An answer that arrives after the stop is dropped, before it can touch the state or the
        // clock.
        if (!loop.running) return;
        loop.currentMillis = answer.millis;
        // Judged by the status, not by the time: a web server that replies 200 without a Date
        // header still proves a connection.
        loop.isInternetConnected = config.IsHttpCodeValid(answer.statusCode);
        clock.SetServerTimeInMillis(answer.millis, false);
        wait = pace.next(answer.millis > 0, config);
        QxPluginsLogs::Log(
            "QxInternetThread->>Thread->>UpdateIntervalMillis: {0}, IsInternetAvail: {1}, "
            "CurrentTimeMillis: {2}, StatusCode: {3}, ThreadId: {4}",
            wait, answer.millis > 0, answer.millis, answer.statusCode, gettid());
    } while (sleep(wait, loop.running));
}

int QxInternetThread::Pace::next(bool answered, const QxInternetConfigData& config) {
    if (answered) {
        wait += increment;
        // Compared after the step: with a maximum of 20000, a wait of 20000 still grows once, to
        // 21000, and then stays.
        increment = wait > config.maxUpdateIntervalInMillis ? 0 : 1000;
    } else {
        wait = config.updateIntervalInMillisIfNotReachable;
        // With no increment, the first good poll after a failure waits the short interval once
        // more before the waits grow.
        increment = 0;
    }
    return wait;
}

// Starts from the head of the list at each call, so later servers are asked when the earlier ones
// fail. The answer returned is the last one, and the round ends when the first name comes up
// again.
QxInternetThread::Answer QxInternetThread::GetCurrentMillis(QxInternetConfigData& config,
                                                            const std::atomic<bool>& isWanted) {
    const std::string first = config.GetFirstServer();
    std::string server = first;
    Answer answer;
    do {
        answer = QxInternetConfigData::isWebServer(server) ? GetMillisFromHTTPServer(server, config.timeoutInMillis)
                                                           : GetMillisFromNTPServer(server);
        if (answer.millis > 0) break;
        config.BlackListServer(server);
        if (config.IsServerBlackListed(server))
            QxPluginsLogs::LogImportant("This time server has failed again and again: " + server);
        server = config.GetNextServer();
    } while (sleep(1000, isWanted) && server != first);
    return answer;
}

QxInternetThread::Answer QxInternetThread::GetMillisFromHTTPServer(const std::string& server, int timeoutInMillis) {
    // The timeout is divided as a floating-point number, so 1500 ms become 1.5 s and not 1.
    Transfer head({.url = server, .method = "HEAD", .timeout = timeoutInMillis / 1000., .fresh = true});
    head.finish(&workers::areEnding);
    if (!head.error.empty()) {
        QxPluginsLogs::Log("QxInternetThread->>RefreshTimeFromHTTPServer->>Exception: {0}, server: {1}", head.error,
                           server);
        return {};
    }
    const auto date = head.headers.find("Date");
    // Without a Date header the time is 0, which sends GetCurrentMillis on to the next server,
    // while the status is still reported.
    return {date == head.headers.end() ? 0 : Util::GetMillisFromServerTime(date->second), int(head.status)};
}

QxInternetThread::Answer QxInternetThread::GetMillisFromNTPServer(const std::string& server) {
    if (!Util::IsNetworkAvailable()) return {};
    const auto address = addressOf(server);
    if (!address) return {};
    std::array<std::uint8_t, 48> data{0x1B};   // version 3, a client asks
    const int line = socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    // Connecting a UDP socket sends nothing; it fixes the peer, so recv takes datagrams from that
    // address alone. A reply shorter than 48 bytes counts as none.
    const bool isAnswered = connect(line, reinterpret_cast<const sockaddr*>(&*address), sizeof(*address)) == 0 &&
                            send(line, data.data(), data.size(), 0) == ssize_t(data.size()) && hasAnswer(line) &&
                            recv(line, data.data(), data.size(), 0) == ssize_t(data.size());
    close(line);
    const std::int64_t millis = isAnswered ? GetTimeFromNTPServerResponse(data) : 0;
    // NTP has no status codes, so 200 and 404 stand in, to be judged by IsHttpCodeValid like a web
    // server's.
    return {millis, millis > 0 ? 200 : 404};
}

std::int64_t QxInternetThread::GetTimeFromNTPServerResponse(const std::array<std::uint8_t, 48>& ntpData) {
    // Bytes 40 to 43 hold the seconds since 1900, 44 to 47 the fraction in units of 1/2^32 second:
    // a fraction of 0x80000000 gives 500 ms. An all-zero timestamp comes out negative and so
    // counts as no time.
    return bigEndian(&ntpData[40]) * 1000 + (bigEndian(&ntpData[44]) * 1000 >> 32) - millisFrom1900To1970;
}
