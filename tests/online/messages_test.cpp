// Codes, rewards, news and short messages: what the player gets, and that he gets it once.
#include "plugins/core/Codec.h"
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/online/Inbox.h"
#include "plugins/online/NewsFeedManager.h"
#include "plugins/online/QxQRCodeManager.h"
#include "plugins/online/QxTickerSystem.h"
#include "plugins/online/ReedemReward.h"
#include "tests/OnlineGame.h"

using namespace QxPlugins;

namespace {

struct Messages : testing::Test {
    std::unique_ptr<OnlineGame> game;

    Messages() { nextDay(); }
    ~Messages() override {
        game.reset();
        std::filesystem::remove_all(OnlineGame::folder);
    }
    void nextDay(const std::string& fault = "") {
        game.reset();
        game = std::make_unique<OnlineGame>();
        PluginsCloudPref::Initialize();
        game->deploy("rewardServer", Server::url("", fault));
        serve(fault);
        Server::log();
    }
    void serve(const std::string& fault) {   // from now on; the rewards only from the next day
        ProjectManager::GetInstance().qrCodeUrlDomain = Server::url("/codes/", fault);
        ProjectManager::GetInstance().tickerSystemUrl = Server::url("/ticker/", fault);
    }
    void wait(double seconds) {
        const double end = realTime() + seconds;
        game->play([end] { return realTime() > end; });
    }
    std::string asked(const std::string& path) {   // waits for a question there; one of the test before may still come
        std::string body;
        game->play([&] {
            const auto all = QxJsonHelper::Deserialize<std::vector<std::vector<std::string>>>(Server::log());
            for (const auto& question : *all)
                if (question.at(1).ends_with(path)) body = question.at(2);
            return !body.empty();
        });
        return body;
    }
    static int questions(const std::string& path) {   // since the last look
        const std::string log = Server::log();
        int count = 0;
        for (auto at = log.find(path); at != log.npos; at = log.find(path, at + 1)) ++count;
        return count;
    }
};

// --- Redeem codes ---

struct Redeem : Messages {
    ReedemRewardAPI::ReedemRewardData redeem(const std::string& id) {
        std::optional<ReedemRewardAPI::ReedemRewardData> result;
        ReedemRewardAPI::ReedemReward::Reedem(id, [&](const auto& data) { result = data; });
        game->play([&] { return result.has_value(); });
        return result.value_or(ReedemRewardAPI::ReedemRewardData());
    }
};

TEST_F(Redeem, TheServersWordReachesTheGame) {
    using enum ReedemRewardAPI::Error;
    static const struct {
        const char* reply;
        bool isError;
        ReedemRewardAPI::Error code;
        const char *description, *data;
    } rows[] = {
        {R"({"status": "OK", "developerData": "gold"})", false, None, "", "gold"},
        {R"({"status": "error", "code": "E002"})", true, E002, "Entry Not Present In Database", ""},
        {R"({"status": "error", "code": "2", "message": "gone"})", true, E001, "gone", ""},
        {R"({"status": "error", "code": "E9"})", true, E000, "Error in Network Connection", ""},
        {R"({"status": "maybe"})", true, None, "", ""},
        {"no JSON", true, None, "", ""},
    };
    int number = 0;
    for (const auto& row : rows) {
        Server::set("redeem", row.reply);
        const auto reward = redeem("code" + std::to_string(++number));
        EXPECT_EQ(reward.isError, row.isError) << row.reply;
        EXPECT_EQ(reward.errorCode, row.code) << row.reply;
        EXPECT_EQ(reward.errorDesc, row.description) << row.reply;
        EXPECT_EQ(reward.developerData, row.data) << row.reply;
    }
}

TEST_F(Redeem, TwoQuickTapsAreOneReward) {
    Server::set("redeem", R"({"status": "OK", "developerData": "gold"})");
    int answers = 0, rewards = 0;
    for (int tap = 0; tap < 2; ++tap)
        ReedemRewardAPI::ReedemReward::Reedem("twice", [&](ReedemRewardAPI::ReedemRewardData& data) {
            ++answers, rewards += data.developerData == "gold";
            data.SetIsCollected();
        });
    game->play([&] { return answers == 2; });
    EXPECT_EQ(rewards, 1);
}

TEST_F(Redeem, ATypedCodeReachesNoOtherKey) {
    QxPlayerPref::SetString("qx_plugin_build_version", "1");
    redeem("plugin_build_version");
    EXPECT_EQ(QxPlayerPref::GetString("qx_plugin_build_version", ""), "1");
}

TEST_F(Redeem, ACodeCountsOnce) {
    Server::set("redeem", R"({"status": "ok", "developerData": "gold"})");
    game->world.app.online = false;
    EXPECT_EQ(redeem("A").errorCode, ReedemRewardAPI::Error::E000);
    game->world.app.online = true;

    auto reward = redeem("A");
    EXPECT_EQ(reward.errorCode, ReedemRewardAPI::Error::None);
    game->play([] { return QxPlayerPref::GetBool("A_RedeemReward_DidSendAckToServer", false); });
    EXPECT_EQ(questions("redeemReward"), 2);   // and that it arrived
    redeem("A");
    wait(0.2);
    EXPECT_EQ(questions("redeemReward"), 1);

    reward.SetIsCollected();
    nextDay();
    reward = redeem("A");
    EXPECT_EQ(reward.errorCode, ReedemRewardAPI::Error::E003);
    EXPECT_EQ(reward.developerData, "");
    EXPECT_EQ(questions("redeemReward"), 0);
}

TEST_F(Redeem, NothingThatAServerDoesWrongUsesUpACode) {
    for (const char* fault : {"reset", "cut", "error", "redirect", "garbage", "wrongkey"}) {
        nextDay(fault);
        EXPECT_TRUE(redeem("A").isError) << fault;
    }
    nextDay();
    Server::set("arrival", R"({"status": "error", "message": "not ok"})");   // it doesn't know that the code arrived
    Server::log();
    for (int round = 0; round < 2; ++round) {
        EXPECT_EQ(redeem("A").developerData, "gold");
        int sent = 0;
        game->play([&] { return (sent += questions("redeemReward")) == 2; });
        wait(0.1);
    }
}

TEST_F(Messages, AQRCodeIsCheckedAndConfirmedInACipherOfItsOwn) {
    using Utilities::QxQRCodeManager;
    static const struct {
        const char* fault;
        std::optional<std::string> status;
        bool confirmed;
    } rows[] = {{"", "ok", true},        {"error", "", false},   {"cut", "", false},
                {"redirect", "", false}, {"wrongkey", {}, true}, {"garbage", {}, true}};
    for (const auto& row : rows) {
        serve(row.fault);
        int answers = 0;
        std::optional<std::string> status;
        bool confirmed = false;
        QxQRCodeManager::CheckQRCodeWithServer("A", "", [&](const auto& response) {
            ++answers;
            if (response) status = response->status;
        });
        QxQRCodeManager::SendAckToServer("A", "", [&](bool sent) { ++answers, confirmed = sent; });
        game->play([&] { return answers == 2; });
        EXPECT_EQ(status, row.status) << row.fault;
        EXPECT_EQ(confirmed, row.confirmed) << row.fault;
    }
    EXPECT_NE(Server::log().find(R"(\"data\":\"\\\")"), std::string::npos);
}

TEST_F(Messages, ASilentServerIsGivenUp) {
    nextDay("silent");
    Transfer::longestSilence = 0.5;
    int answers = 0;
    const auto count = [&](const auto&) { ++answers; };
    ReedemRewardAPI::ReedemReward::Reedem("A", count);
    Utilities::QxQRCodeManager::CheckCodeWithServer("A", "", count);
    Utilities::QxQRCodeManager::SendAckToServer("A", "", count);
    game->play([&] { return answers == 3; });
}

// --- The ticker ---

struct Ticker : Messages {
    static std::string message(const std::string& text) { return toJson(Value(Value::Record{{"data", text}})); }
    static Value::Record received(const char* md5, const std::string& data, std::int64_t age) {
        const std::int64_t now = Util::GetMilliSeconds(Util::UtcNow()) / 1000;
        return {{"md5", md5}, {"data", data}, {"timestamp", std::to_string(now - age)}};
    }
    std::string next() {
        std::optional<std::string> text;
        QxTickerSystem::GetTickerMessage([&](const std::string& got) { text = got; });
        game->play([&] { return text.has_value(); });
        return *text;
    }
    void fetch(const Value::List& messages, std::size_t expected) {
        Server::set("ticker", toJson(Value(messages)));
        QxTickerSystem::RefreshTickerMessagesFromServer();
        game->play([&] { return QxTickerSystem::ReadAllTickerMessage().as<Value::Record>()->size() == expected; });
    }
};

TEST_F(Ticker, HandsOutEachMessageOnceTheOldestFirst) {
    const std::int64_t day = 24 * 3600;
    const Value::List list{received("a", message("second"), 10), received("b", message("first"), 20),
                           received("c", "no message", 5), received("d", message("too old"), day + 60),
                           received("e", message("third"), 10)};
    fetch(list, 4);
    EXPECT_EQ(next(), "first");
    nextDay();
    EXPECT_EQ(next(), "second");
    EXPECT_EQ(next(), "third");
    EXPECT_EQ(next(), "");   // and the queue goes on
    wait(0.3);               // the server still has them all
    EXPECT_EQ(next(), "");
}

TEST_F(Ticker, KeepsWhatItHasUntilABetterReplyComes) {
    fetch({received("a", message("first"), 10)}, 1);
    for (const char* fault : {"silent", "reset", "cut", "error", "redirect", "garbage", "bomb"}) {
        serve(fault);
        Server::set("ticker", toJson(Value(Value::List{received("b", message("second"), 5)})));
        QxTickerSystem::RefreshTickerMessagesFromServer();
        game->play([] { return questions("getMsg") > 0; });
        wait(0.1);
        EXPECT_EQ(QxTickerSystem::ReadAllTickerMessage().as<Value::Record>()->size(), 1) << fault;
    }
    serve("");
    for (const char* odd : {"[1, \"a\"]", "{}", R"([{"md5": 5}])"}) {
        Server::set("ticker", odd);
        QxTickerSystem::RefreshTickerMessagesFromServer();
        wait(0.1);
        EXPECT_EQ(QxTickerSystem::ReadAllTickerMessage().as<Value::Record>()->size(), 1) << odd;
    }
    fetch({received("b", message("second"), 5)}, 2);
}

TEST_F(Ticker, WhatFailsGoesOutWithTheNextOneAndThenNoMore) {
    static const struct {
        const char *fault, *text;
        int carried;
    } rows[] = {{"error", "one", 1}, {"", "two", 2}, {"", "three", 1}};
    const std::string waiting =
        QxPluginHost::GetQxPluginsDataFolderPath() + "/TickerSystem/ticker_messages_not_sent.txt";
    for (const auto& row : rows) {
        serve(row.fault);
        QxTickerSystem::PostUserDataToServer(row.text);
        const auto body = decode(asked("sendMsg"), {.base64 = true, .zlib = true});
        if (!*row.fault) game->play([&] { return Util::ReadObjectFromStorage(waiting) == Value(Value::Record{}); });
        const auto posted = QxJsonHelper::Deserialize<Value>(body.value_or(""));
        ASSERT_TRUE(posted) << row.text;
        EXPECT_EQ(posted->find("data")->as<Value::List>()->size(), row.carried) << row.text;
    }
}

// --- The inbox ---

TEST_F(Messages, ARewardWaitsUntilItIsCollectedOrOver) {
    using InboxSystem::Inbox, InboxSystem::Reward;
    const std::int64_t now = Util::GetMilliSeconds(Util::UtcNow());
    const auto reward = [&](int id, int priority, std::int64_t from, std::int64_t to) {
        return Value(Value::Record{
            {"rwd_id", id}, {"priority", priority}, {"create_ts", now + from * 1000}, {"expire_ts", now + to * 1000}});
    };
    const Value reply = Value::Record{
        {"status", "OK"},
        {"rewardVersion", "3"},
        {"sortBy", "PRIORITY"},
        {"serverTime", now},
        {"rewardResponseList",
         Value::List{reward(12, 2, -60, 60), reward(112, 1, -60, 60), reward(120, 3, -60, -1), reward(5, 0, 60, 120)}}};
    Server::set("inbox", toJson(reply));
    const auto refresh = [&] {
        std::optional<Inbox::Rewards> rewards;
        ProjectManager::GetInstance().inboxSystemUrl = Server::url("/inbox");
        Inbox::RefreshServerInboxData([&](const Inbox::Rewards& got) { rewards = got; }, false, "English", 0);
        game->play([&] { return rewards.has_value(); });
        std::vector<std::int64_t> ids;
        for (const auto& one : *rewards) ids.push_back(one->rwd_id);
        return ids;
    };
    using Ids = std::vector<std::int64_t>;
    EXPECT_EQ(refresh(), (Ids{112, 12}));
    EXPECT_EQ(Inbox::GetNewRewardCount(), 3);   // also the one that is still to come
    EXPECT_TRUE(Reward::IsRewardExpired("120"));

    Inbox::GetReward(12)->SetIsRewardCollected(true);
    EXPECT_EQ(Inbox::GetAllRewardList().size(), 1);
    Inbox::GetReward(112)->SetIsRewardVisited(true);
    nextDay();
    EXPECT_EQ(refresh(), (Ids{112}));
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("12_isVisited"), "");
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("112_isVisited"), "yes");   // 112 isn't 12
    EXPECT_FALSE(Inbox::GetReward(12));
    EXPECT_NE(Server::log().find(R"(\"rewardVersion\":\"3\")"), std::string::npos);
}

TEST_F(Messages, TheGameLeavesRewardsOfItsOwn) {
    using InboxSystem::Inbox, InboxSystem::Reward;
    const auto push = [](std::int64_t end) {
        const auto reward = std::make_shared<Reward>();
        reward->expire_ts = end;
        return Inbox::PushLocalRewardToInbox(reward) && !Inbox::PushLocalRewardToInbox(reward);
    };
    EXPECT_TRUE(push(-1));
    EXPECT_TRUE(push(-1));   // in the same millisecond
    EXPECT_FALSE(push(1));   // long over
    nextDay();
    EXPECT_TRUE(push(-1));
    nextDay();
    EXPECT_EQ(Inbox::RefreshLocalInboxData(0).size(), 3);
    const std::int64_t day = 24 * 3600 * 1000, now = Util::GetMilliSeconds(Util::UtcNow());
    EXPECT_TRUE(push(now + day));
    nextDay();
    EXPECT_EQ(Inbox::RefreshLocalInboxData(now + 365 * day).size(), 3);   // the phone's clock is wrong
    nextDay();
    EXPECT_EQ(Inbox::RefreshLocalInboxData(now).size(), 4);
    Inbox::CollectAllRewards();
    EXPECT_TRUE(Inbox::RefreshLocalInboxData(0).empty());
}

// --- News ---

TEST(News, TheServersOwnComeFirstAndReplaceWhatIsKept) {
    using namespace NewsFeedPlugin;
    World world;
    NewsFeedManager::NewsFeeds kept;
    ServerResponse reply;
    fromJson(R"([{"feedId": 3}, {"feedId": 7, "position": 1, "feedName": "old"}, {"feedId": 8, "position": 2}])", kept);
    fromJson(R"({"deletedNewsFeed": [3], "newsFeeds": [{"feedId": 7, "position": 2, "feedName": "new"},
                 {"feedId": 7, "position": 0}, {"feedId": 9, "position": 2, "canShow": false}]})",
             reply);
    std::string order;
    for (const NewsFeed& feed : NewsFeedManager::Merged(kept, reply))
        order += std::to_string(feed.feedId) + feed.feedName;
    EXPECT_EQ(order, "7new98");
}

TEST_F(Messages, NewsKeepTheirPicturesWhileSomebodyLooksAtThem) {
    using namespace NewsFeedPlugin;
    namespace fs = std::filesystem;
    Server::set("banner.png", pictureOf(4));
    const std::string url = Server::url("/files/banner.png"), old = NewsFeed::GetFilePath("http://old/");
    Server::set("news", R"({"newsFeeds": [{"feedId": 1, "urlBanner": ")" + url + R"("},
                                          {"feedId": 2, "urlBanner": ")" +
                            url + R"(?2", "isConditional": true}]})");
    Util::WriteFile(old, pictureOf(4));
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::hours(24 * 15 + 1));
    ProjectManager::GetInstance().newsFeedPluginUrl = Server::url("/news");
    NewsFeedManager::Initialize();
    game->play(
        [&] { return NewsFeedManager::finalList && NewsFeedManager::finalList->front().IsBannerImageDownloaded(); });
    game->play([&] { return !Util::IsFileExist(old); });
    EXPECT_GT(NewsFeedManager::finalList->front().GetBannerImage().width, 0);
    NewsFeed& second = NewsFeedManager::finalList->back();
    EXPECT_FALSE(second.IsBannerImageDownloaded());
    second.DownloadImages();
    game->play([&] { return second.IsBannerImageDownloaded(); });
}

}   // namespace
