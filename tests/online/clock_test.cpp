// The trusted clock, and the servers that tell it the time.
#include "plugins/core/PluginsManager.h"
#include "plugins/online/QxInternet.h"
#include "plugins/online/Timer.h"
#include "tests/OnlineGame.h"

constexpr std::int64_t day = 24 * 3600'000;
constexpr std::int64_t serverTime = 1'900'000'000'000;

TEST(Clock, MovesOnlyForTimesThatDifferMuch) {
    static const struct {
        std::int64_t time;
        bool force, moves;
    } cases[] = {{serverTime + 9'900, false, false},
                 {serverTime + 10'100, false, true},
                 {serverTime - 10'100, false, true},
                 {serverTime + 5'000, true, true},
                 {0, true, false},
                 {-1, true, false}};
    OnlineGame game;
    for (const auto& test : cases) {
        Timer clock;
        EXPECT_FALSE(clock.IsTimerReady());
        EXPECT_NEAR(clock.CurrentMilliSeconds(), utcMilliseconds(), 1000);
        clock.SetServerTimeInMillis(serverTime, false);
        clock.SetServerTimeInMillis(test.time, test.force);
        EXPECT_NEAR(clock.CurrentMilliSeconds(), test.moves ? test.time : serverTime, 1000) << test.time;
        EXPECT_TRUE(clock.IsTimerReady());
    }
}

TEST(Clock, TellsTheServersTimeWhateverThePhonesClockSays) {
    std::filesystem::remove_all(OnlineGame::folder);   // the phone has never seen today's date
    static std::int64_t phone;
    phone = serverTime - 3 * day;
    Server::set("time", std::to_string(serverTime / 1000));
    OnlineGame game("{}", {.clocks = {.utc = [] { return phone; },
                                      .uptime =
                                          [] {
                                              return Uptime{"switched on again", 1};
                                          }}});
    game.deploy("timeServers", Server::url("/time", "slow"));
    QxTimer& clock = QxTimer::Instance();
    EXPECT_NEAR(Util::GetMilliSeconds(QxDateTimeUtility::GetCurrentUTCTime()), phone, 1000);
    QxDateTimeUtility::Initialize();
    std::vector<std::int64_t> answers;
    for (int i = 0; i < 3; ++i) clock.RefreshCurrentTimeFromServer([&](std::int64_t time) { answers.push_back(time); });
    EXPECT_NEAR(clock.CurrentMilliSeconds(), phone, 1000);
    EXPECT_TRUE(clock.isAwaited());
    EXPECT_FALSE(clock.isTrusted());
    game.play([&] { return answers.size() == 3; });
    EXPECT_EQ(answers, std::vector<std::int64_t>(3, serverTime));
    for (const std::int64_t change : {-day, 365 * day}) {
        phone += change;
        EXPECT_NEAR(clock.CurrentMilliSeconds(), serverTime, 2000);
        EXPECT_EQ(Util::GetCalendar(clock.CurrentDateTime()).year, 2030);
    }
    game.play([] { return Util::GetCalendar(QxDateTimeUtility::GetCurrentUTCTime()).year == 2030; });

    for (const bool paused : {true, false}) {   // whatever was begun before a pause ends by the same clock
        PluginsManager::OnApplicationPaused(paused);
        EXPECT_FALSE(clock.isAwaited());
        EXPECT_NEAR(clock.CurrentMilliSeconds(), serverTime, 2000);
    }
}

TEST(Clock, ALateFailureEndsNoLaterTry) {
    OnlineGame game;
    Server::set("time", std::to_string(serverTime / 1000));
    const auto name = [&](const char* fault) {
        game.world.addFile(
            "data/VelmoraGamesData/game_variable_api_files/cdn_files/qx_internet_check_config.json",
            R"({"timeServersList": [")" + Server::url("/time", fault) + R"("], "timeoutInMillis": 20000})");
        QxInternet::Instance().UpdateConfigData();
    };
    std::optional<std::int64_t> answer;
    name("error");   // which is told after a second
    Timer().RefreshCurrentTimeFromServer([&](std::int64_t time) { answer = time; }, 2, 100);
    name("slow");
    game.now += 100, game.world.step();   // the next try begins
    game.play([&] { return answer.has_value(); });
    EXPECT_EQ(answer, serverTime);
}

TEST(Clock, WithoutServersNobodyWaits) {
    OnlineGame game;
    std::int64_t answer = -1;
    QxTimer::Instance().RefreshCurrentTimeFromServer([&](std::int64_t time) { answer = time; });
    QxInternet::Instance().InitializeInternetMonitoring();
    EXPECT_EQ(answer, 0);
    EXPECT_TRUE(QxTimer::Instance().isTrusted());   // the phone's own is all there is
    EXPECT_FALSE(QxInternet::Instance().IsInternetMonitoringInProgress());
    EXPECT_TRUE(QxInternetConnection::IsInternetConnected());
    game.world.app.online = false;
    EXPECT_FALSE(QxInternetConnection::IsInternetConnected());
}

TEST(TimeServers, AreKnownFromTheFirstMoment) {
    OnlineGame game;
    game.world.addFile("data/VelmoraGamesData/game_variable_api_files/cdn_files/qx_internet_check_config.json",
                       R"({"timeServersList": ["time.example.org"]})");
    EXPECT_TRUE(QxInternet::Instance().hasTimeServers());
}

TEST(TimeServers, AreWatchedWhileTheGameIsInFront) {
    Server::set("time", std::to_string(serverTime / 1000));
    OnlineGame game;
    game.deploy("timeServers", Server::url("/time"));
    QxInternet& internet = QxInternet::Instance();
    EXPECT_TRUE(internet.IsInternetConnected());   // until somebody knows better
    internet.InitializeInternetMonitoring();
    const auto isPolled = [&] { return internet.CurrentRealTimeMillis() == serverTime; };
    for (const bool minimised : {false, true}) {
        game.play(isPolled);
        EXPECT_NEAR(QxTimer::Instance().CurrentMilliSeconds(), serverTime, 2000);
        if (minimised)
            game.world.setPaused(true);
        else
            internet.StopInternetMonitoringThread();   // for a frame
        EXPECT_FALSE(internet.IsInternetMonitoringInProgress());
        EXPECT_EQ(internet.CurrentRealTimeMillis(), -1);
        game.world.setPaused(false);
    }
    game.play(isPolled);
    internet.TerminateInternetMonitoring();
    game.world.step();
    EXPECT_FALSE(internet.IsInternetMonitoringInProgress());
    EXPECT_TRUE(internet.IsInternetConnected());
}

TEST(TimeServers, AreAskedOncePerRound) {
    OnlineGame game;
    QxInternetConfigData config;
    config.timeServersList = {"http://127.0.0.1:1/", "http://127.0.0.1:1/", Server::url("/time")};
    EXPECT_EQ(QxInternetThread::GetCurrentMillis(config).millis, 0);   // its first name begins the next round

    for (int failure = 2; failure <= QxInternetConfigData::MAX_RETRY_TO_BLACK_LIST; ++failure) {
        EXPECT_FALSE(config.IsServerBlackListed(config.GetFirstServer()));
        config.BlackListServer(config.GetFirstServer());
    }
    EXPECT_TRUE(config.IsServerBlackListed(config.GetFirstServer()));
    config.BlackListServer(config.GetFirstServer());
    EXPECT_FALSE(config.IsServerBlackListed(config.GetFirstServer()));
}

TEST(TimeServers, AnswerInTwoWays) {
    OnlineGame game;
    Server::set("time", "1900000000.5");
    const std::string ntp = "127.0.0.1:" + Server::ask({.url = Server::url("/ntp")});
    EXPECT_NEAR(QxInternetThread::GetMillisFromNTPServer(ntp).millis, serverTime + 500, 1);
    const auto answer = QxInternetThread::GetMillisFromHTTPServer(Server::url("/time"), 20'000);
    EXPECT_EQ(answer.millis, serverTime);
    EXPECT_EQ(answer.statusCode, 204);
    for (const char* fault : {"silent", "error", "redirect"})
        EXPECT_EQ(QxInternetThread::GetMillisFromHTTPServer(Server::url("/time", fault), 200).statusCode, 404) << fault;

    auto config = QxInternetConfigData::read(R"({"timeServersList": ["http://127.0.0.1:1/"]})");
    config.timeServersList.push_back(Server::url("/time"));
    EXPECT_EQ(QxInternetThread::GetCurrentMillis(config).millis, serverTime);   // the first who knows

    std::array<std::uint8_t, 48> packet{};
    EXPECT_LE(QxInternetThread::GetTimeFromNTPServerResponse(packet), 0);
    const std::uint8_t halfASecondInto1970[] = {0x83, 0xAA, 0x7E, 0x80, 0x80, 0, 0, 0};
    std::copy(std::begin(halfASecondInto1970), std::end(halfASecondInto1970), packet.begin() + 40);
    EXPECT_EQ(QxInternetThread::GetTimeFromNTPServerResponse(packet), 500);
}

TEST(TimeServers, AreAskedMoreAndMoreRarely) {
    OnlineGame game;
    const auto config = QxInternetConfigData::GetDefaultData();
    QxInternetThread::Pace pace{config.updateIntervalInMillisIfNotReachable};
    for (int wait = 3000; wait <= 21000; wait += 1000) EXPECT_EQ(pace.next(true, config), wait);
    EXPECT_EQ(pace.next(true, config), 21000);
    EXPECT_EQ(pace.next(false, config), 3000);
    EXPECT_EQ(pace.next(true, config), 3000);
    EXPECT_EQ(pace.next(true, config), 4000);

    const auto odd = QxInternetConfigData::read(R"({"timeoutInMillis": -5, "timeServersList": ["a"]})");
    EXPECT_EQ(odd.timeoutInMillis, 5000);
    EXPECT_EQ(odd.updateIntervalInMillisIfNotReachable, 3000);
    EXPECT_EQ(odd.timeServersList, std::vector<std::string>{"a"});
    EXPECT_TRUE(odd.IsHttpCodeValid(451));
    EXPECT_EQ(QxInternetConfigData::read("no JSON").invalidHttpCodes.size(), 9u);
}
