// The suite's own boards.
#include "phone/Phone.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/online/LeaderboardManager.h"
#include "tests/OnlineGame.h"

using namespace QxPlugins::Leaderboard;

namespace {

std::string shown(const LeaderboardManager::Players& players) {
    std::string text;
    for (const auto& one : players) text += (text.empty() ? "" : ", ") + one.rank + " " + one.name + " " + one.score;
    return text;
}

LeaderboardManager::Boards friendsOf(OnlineGame& game) {
    std::optional<LeaderboardManager::Boards> boards;
    LeaderboardManager::GetFriendsLeaderboardDataFromFacebook(
        "Mira", "70",
        {.id = "1001", .count = 4, .lbCategory = LeaderBoardCategory::FRIENDS, .lbType = {LeaderBoardType::WEEKLY}},
        [&](const auto& answer) { boards = answer; });
    game.play([&] { return boards.has_value(); });
    return *boards;
}

}   // namespace

TEST(SuiteBoards, ComeWithTheAskingPlayerAndAreKept) {
    OnlineGame game;
    game.deploy("socialGraph", Server::url("/people"));
    ProjectManager::GetInstance().leaderboardUrl = Server::url("/suite/");
    Phone::current().facts.set("account", "1001 Mira"), Phone::current().facts.set("logged in", "1001 Mira");
    Phone::current().facts.set("friends", "2001 Sela 4200, 2002 Toma 150");
    const char* const weekly = "1 Aruna Star 91000, 2 Beko 64000, 3 Chidi the Fast 41000, - Mira 70";
    const auto boards = friendsOf(game);
    ASSERT_EQ(boards.size(), 1u);
    EXPECT_EQ(shown(boards.at(LeaderBoardType::WEEKLY)), weekly);
    EXPECT_EQ(boards.at(LeaderBoardType::WEEKLY).back().GetRank(), 0);
    EXPECT_GT(boards.at(LeaderBoardType::WEEKLY).front().GetProfileImage().width, 0);
    EXPECT_NE(Server::log().find(R"(\"friendList\":\"2001,2002\")"), std::string::npos);

    for (const char* reply : {"{}", "[]", R"({"friends": 5})", R"({"friends": {"weekly": [], "daily": "none"}})"}) {
        Server::set("suite", reply);
        EXPECT_TRUE(friendsOf(game).empty()) << reply;
    }
    auto kept = LeaderboardManager::GetLeaderboardFromCache(LeaderBoardCategory::FRIENDS, LeaderBoardType::WEEKLY);
    EXPECT_EQ(shown(kept), weekly);
    LeaderboardManager::AddCurrentPlayerDetails({.score = "95", .name = "Mira"}, kept);
    EXPECT_EQ(kept.size(), 4u);
    EXPECT_EQ(kept.back().score, "95");
    EXPECT_TRUE(
        LeaderboardManager::GetLeaderboardFromCache(LeaderBoardCategory::COUNTRY, LeaderBoardType::DAILY).empty());
}

TEST(SuiteBoards, AScoreIsTakenOnlyIfTheServerSaysSo) {
    OnlineGame game;
    for (const char* fault : {"", "error", "garbage"}) {
        ProjectManager::GetInstance().leaderboardUrl = Server::url("/suite/", fault);
        std::optional<bool> taken;
        LeaderboardManager::PostScore("1001", 70, "Mira", "", "", [&](bool answer) { taken = answer; });
        game.play([&] { return taken.has_value(); });
        EXPECT_EQ(*taken, !*fault) << fault;
    }
}
