// Where the player is, and pictures that servers name.
#include "picture/picture.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/Util.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxImageUtil.h"
#include "tests/OnlineGame.h"

TEST(Country, IsAskedOnceForAllWhoWait) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("country", "in,pellwin");
    Server::log();
    {
        OnlineGame game(R"({"countryUrl": ")" + Server::url("/country") + "\"}");
        std::vector<std::string> answers;
        EXPECT_EQ(QxCountryUtil::GetCountry(), "");
        QxCountryUtil::GetCountryName_Callback([&](const std::string& name) { answers.push_back(name); });
        QxCountryUtil::GetCountryCode_Callback([&](const std::string& code) { answers.push_back(code); });
        game.play([&] { return answers.size() == 2; });
        EXPECT_EQ(answers, (std::vector<std::string>{"PELLWIN", "IN"}));
        EXPECT_EQ(QxCountryUtil::GetCountryCode(), "IN");
    }
    const std::string log = Server::log();
    EXPECT_EQ(log.find("/country"), log.rfind("/country"));
}

TEST(Country, AServerThatDoesNotKnowIsAskedAgainAfterAMinute) {
    std::filesystem::remove_all(OnlineGame::folder);
    OnlineGame game(R"({"countryUrl": ")" + Server::url("/country", "error") + "\"}");
    const auto timesAsked = [&] {   // by all who can, in each of some frames
        Server::log();
        for (int frame = 0; frame < 20; ++frame) {
            std::optional<std::string> name;
            QxCountryUtil::GetCountry(), QxCountryUtil::Instance().Initialize();
            QxCountryUtil::GetCountryName_Callback([&](const std::string& is) { name = is; });
            game.play([&] { return name.has_value(); });
            EXPECT_EQ(name, "");
        }
        const std::string log = Server::log();
        int times = 0;
        for (std::size_t at = 0; (at = log.find("/country", at)) != log.npos; ++at) ++times;
        return times;
    };
    app().online = false;   // then it can't be, and that doesn't count
    timesAsked();
    app().online = true;
    EXPECT_EQ(timesAsked(), 1);
    EXPECT_EQ(timesAsked(), 0);
    game.now += 60, game.world.step();
    EXPECT_EQ(timesAsked(), 1);
}

TEST(Country, IsAskedAgainAfterSomeDays) {
    std::filesystem::remove_all(OnlineGame::folder);
    OnlineGame game;
    static const struct {
        const char* days;
        int hoursAgo;
        bool again;
    } cases[] = {{"0.5", 13, true},  {"0.5", 11, false},  {"0", 999, false},
                 {"-1", 999, false}, {"abc", 999, false}, {"0.5", -1, false}};
    for (const auto& test : cases) {
        GameVariableAPI::jsonSchema = std::make_shared<JsonSchema>(
            Value(Value::Record{{"gameVariables", Value::Record{{"QX_COUNTRY_SERVER_REFRESH_DAYS", test.days}}}}));
        QxPlayerPref::SetLong("QX_COUNTRY_LAST_SERVER_HIT",
                              Util::GetMilliSeconds(Util::Now()) - test.hoursAgo * 3600'000ll);
        EXPECT_EQ(QxCountryUtil::CanRefreshUserCountryFromServer(), test.again) << test.days << " " << test.hoursAgo;
    }
}

TEST(Pictures, AreKeptShownAtOnceAndRenewedBehindTheScenes) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string url = Server::url("/files/banner.png");
    const auto width = [&](OnlineGame& game, const std::string& address) {
        std::optional<int> shown;
        QxImageUtil::GetImageFromUrl(address, [&](const picture::Image& image) { shown = image.width; });
        game.play([&] { return shown.has_value(); });
        return shown;
    };
    const auto kept = [&] { return QxImageUtil::GetImageFromUrl(url).width; };

    OnlineGame game;
    Server::set("banner.png", "no picture");   // as from a hotel's log-in page
    EXPECT_EQ(width(game, url), 0);
    EXPECT_EQ(width(game, Server::url("/files/banner.png", "error")), 0);
    EXPECT_FALSE(QxImageUtil::IsImageDownloaded(url));
    Server::set("banner.png", pictureOf(4));
    EXPECT_EQ(width(game, url), 4);
    Server::set("banner.png", pictureOf(8));
    {
        const FullDisk disk(QxImageUtil::GetImagePath(url));
        Server::log();
        EXPECT_EQ(width(game, url), 4);
        game.play([] { return Server::log().find("\"GET\"") != std::string::npos; });
        game.play([end = realTime() + 0.1] { return realTime() > end; });
    }
    width(game, url);
    game.play([&] { return kept() == 8; });   // the new one was never taken for kept
    Server::log();
    EXPECT_EQ(width(game, url), 8);
    EXPECT_EQ(width(game, Server::url("/files/banner.png", "error")), 0);   // takes longer than the look at the first
    const std::string log = Server::log();
    EXPECT_EQ(log.find("\"GET\", \"/files/"), std::string::npos) << log;   // only a HEAD: it is the same

    int count = 0;
    QxImageUtil::DownloadImagesFromUrl({url, Server::url("/files/none.png"), url + "?2"}, [&](int is) { count = is; });
    game.play([&] { return count > 0; });
    EXPECT_EQ(count, 2);
}

TEST(Pictures, ThatNobodyLooksAtAreForgotten) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string url = Server::url("/files/banner.png"), other = url + "?other";
    Server::set("banner.png", pictureOf(4));
    const auto fetchBoth = [&](OnlineGame& game) {
        int count = 0;
        QxImageUtil::DownloadImagesFromUrl({url, other}, [&](int is) { count = is; });
        game.play([&] { return count == 2; });
    };
    {
        OnlineGame game;
        fetchBoth(game);
        const auto now = std::filesystem::file_time_type::clock::now();
        std::filesystem::last_write_time(QxImageUtil::GetImagePath(url), now - std::chrono::hours(24 * 17));
        std::filesystem::last_write_time(QxImageUtil::GetImagePath(other), now - std::chrono::hours(24 * 15));
    }
    OnlineGame game;
    QxImageUtil::GetImageFromUrl(other, [](const picture::Image&) {});
    game.play([&] { return !QxImageUtil::IsImageDownloaded(url); });
    EXPECT_TRUE(QxImageUtil::IsImageDownloaded(other));
}
