// A score's way to the boards and back, past servers that do all that a server can do wrong.
#include "../hits/game.h"
#include "../server/Server.h"
#include "phone/Phone.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "social/LeaderBoardManager.h"
#include "social/LeaderBoardPanel.h"
#include "social/NoLoginLeaderboardManager.h"
#include "startup/AgeGateManager.h"
#include "ui/GUIManager.h"
#include "widgets/interface.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

// Mira and her friends. Their server does something wrong, or there is none.
struct Menu {
    Interface interface { "." };
    World world;
    LeaderBoardManager* boards = nullptr;
    DataManager* data = nullptr;

    explicit Menu(const char* fault = "", bool hasServer = true, const char* account = "1001 Mira", float age = 30)
        : world({.onReport = [](const Report& report) {
              if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
          }}) {
        std::string deployment = readFile("data/deployment.json");
        const std::string entry = R"("leaderboardServer": ")";
        if (hasServer) deployment.insert(deployment.find(entry) + entry.size(), Server::url("", fault));
        world.addFile("data/deployment.json", deployment);
        for (const char* done : {"FirstTimeLaunch", "DiwaliRewardClaimed", "FbClaim"}) settings().set(done, 1);
        settings().set("tutorial", 0);
        settings().set("Age_Gate_User_Age", age);
        settings().set("UnsubmittedHighScore", "500");
        settings().set("HighScore", "500");
        Settings& phone = Phone::current().facts;
        phone.set("account", account);
        phone.set("logged in", account);
        phone.set("friends", "2001 Sela 4200, 2002 Toma 150, 2003 Ruko 30");
        Server::log();
        QxMainThreadHelper::CreateInstance();   // at the end it waits for the threads
        world.loadScene("Main");
        boards = LeaderBoardManager::instance, data = DataManager::instance;
        boards->patience = boards->patienceForPictures = 0.5;
    }

    ~Menu() { world.quit(); }

    void step() {
        interface.step(World::frameLength), world.step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    template<class Condition> void waitFor(Condition condition) {
        for (int frame = 0; frame < 6000 && !condition(); ++frame) step();
        EXPECT_TRUE(condition());
    }
    void wait(int frames) {
        while (frames-- > 0) step();
    }
    LeaderBoardPanel* openBoard() {
        waitFor([] { return GUIManager::instance->panel(GUIState::MainMenu)->isActive(); });
        GUIManager::instance->showGUI(GUIState::GPGSPanelOpen);
        waitFor([&] { return !boards->fetchingFriendList; });
        return GUIManager::instance->panel(GUIState::GPGSPanelOpen)->get<LeaderBoardPanel>().get();
    }
};

std::string shown(const LeaderBoardManager::Board& board) {   // "1 Sela 4200, 2 Mira! 500"
    std::string text;
    for (const FBUserData& one : board)
        text += (text.empty() ? "" : ", ") + std::to_string(one.rank) + " " + one.name + (one.isPlayer ? "! " : " ") +
                std::to_string(one.score);
    return text;
}

TEST(Boards, AScoreTravelsThereAndBack) {
    Menu menu;
    menu.waitFor([&] { return menu.data->GetUnsubmittedHighScore() == 0 && !menu.boards->fetchingFriendList; });
    EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Sela 4200, 2 Mira! 500, 3 Toma 150, 4 Ruko 30");
    EXPECT_EQ(menu.data->GetNextFriendsScore(), 4200);
    EXPECT_EQ(LeaderBoardManager::GetNextFriend(30)->name, "Toma");
    EXPECT_EQ(LeaderBoardManager::GetNextFriend(4200), nullptr);

    LeaderBoardPanel* panel = menu.openBoard();
    EXPECT_TRUE(panel->tabs->isActive());
    panel->OnButton_Tab(LeaderBoardPanel::World);
    EXPECT_TRUE(panel->wheel->isActive());
    menu.waitFor([&] { return menu.boards->GlobalListFetched; });
    EXPECT_FALSE(panel->wheel->isActive());
    EXPECT_EQ(shown(menu.boards->globalUserDataList),
              "1 Aruna 91000, 2 Beko 64000, 3 Chidi 41000, 4 Sela 4200, 5 Mira! 500, 6 Toma 150, 7 Ruko 30");
}

// A better score that comes while the last one is under way is kept for the next time, as is one that nobody took.
TEST(Boards, OnlyWhatTheServerTookIsForgotten) {
    {
        Menu menu("slow");
        menu.boards->patience = 8;
        menu.waitFor([&] { return menu.boards->fetchingFriendList; });
        menu.wait(300);
        EXPECT_EQ(menu.data->GetUnsubmittedHighScore(), 500);   // whoever is killed now sends it again
        menu.data->SetUnsubmittedHighScore(900);
        menu.waitFor([&] { return !menu.boards->fetchingFriendList; });
        EXPECT_EQ(menu.data->GetUnsubmittedHighScore(), 900);
    }
    for (const char* fault : {"silent", "error", "reset"}) {
        Menu menu(fault);
        menu.openBoard();
        EXPECT_EQ(menu.data->GetUnsubmittedHighScore(), 500) << fault;
    }
}

// His friends are then as good as the network says, and the other boards have a friendly word.
TEST(Boards, EveryWaitEnds) {
    for (const char* fault : {"silent", "error", "garbage", "cut"}) {
        Menu menu(fault);
        LeaderBoardPanel* panel = menu.openBoard();
        EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Sela 4200, 2 Mira! 500, 3 Toma 150, 4 Ruko 30");
        for (const auto tab : {LeaderBoardPanel::World, LeaderBoardPanel::Period}) {
            panel->OnButton_Tab(tab);
            menu.waitFor([&] { return !menu.boards->fetchingGlobalList; });
            EXPECT_FALSE(panel->wheel->isActive()) << fault;
            EXPECT_NE(panel->words->text, "") << fault;
        }
    }
}

TEST(Boards, NobodyIsAskedWithoutAServerAnAccountOrAnAge) {
    static constexpr struct {
        bool hasServer;
        const char* account;
        float age;
    } cases[] = {{false, "1001 Mira", 30}, {true, "", 30}, {true, "1001 Mira", 7}};
    for (const auto& row : cases) {
        Menu menu("", row.hasServer, row.account, row.age);
        const LeaderBoardPanel* panel = menu.openBoard();
        menu.wait(60);
        EXPECT_FALSE(panel->tabs->isActive());
        EXPECT_EQ(panel->words->text, "");
        EXPECT_GT(panel->list->content()->children().size(), 40u);   // the town
        EXPECT_EQ(Server::log(), "[]");
    }
}

// --- In the ride ---

TEST(Friends, RideAheadOfHimInTheirTurn) {
    Ride ride;
    LeaderBoardManager::FacebookFriendDataList = {{.id = "1", .name = "Sela", .score = 4200},
                                                  {.id = "me", .name = "Mira", .score = 900, .isPlayer = true},
                                                  {.id = "2", .name = "Toma", .score = 400}};
    fromJson(R"([{"name": "Zibby", "score": 5000}, {"name": "Dillu", "score": 450}])",
             NoLoginLeaderboardManager::Instance()->bots);
    static constexpr struct {
        int best, score;
        const char* next;
    } cases[] = {{900, 300, "Toma"},   {900, 401, "Dillu"}, {900, 451, "Sela"},
                 {900, 4201, "Zibby"}, {9000, 5001, "You"}, {9000, 9001, ""}};
    ride.game->godMode = true;
    ride.game->opponent = {};
    for (const auto& row : cases) {
        ride.data->setHighScore(row.best);
        ride.data->addToScore(float(row.score - ride.data->getScore(false)));
        ride.wait(2);   // a tick for the last one
        EXPECT_EQ(ride.game->opponent.name, row.next);
    }
}

// --- What is made of a reply ---

Value::Record rider(int rank, const std::string& id, const char* name = "Ace Rider") {
    return {{"id", id},
            {"point", 1000 - rank},
            {"rank", std::to_string(rank)},
            {"userDetail", Value::Record{{"name", name}}}};
}

std::string ranks(const LeaderBoardManager::Board& board) {
    std::string text;
    for (const FBUserData& one : board) text += std::to_string(one.rank) + (one.isPlayer ? "! " : " ");
    return text;
}

TEST(Replies, ABoardHasTheBestAndThePlayer) {
    Menu menu("", false);
    GameManager::instance->m_userID = "me";
    GameManager::instance->m_username = "Maximiliana-Luise of the Mill";
    static constexpr struct {
        int riders, player;   // 0: he isn't there
        const char *friends, *world;
    } cases[] = {
        {50, 30, "1 2 3 4 5 28 29 30! 31 32 ", "1 2 3 4 5 6 7 8 9 30! "},
        {50, 50, "1 2 3 4 5 46 47 48 49 50! ", "1 2 3 4 5 6 7 8 9 50! "},
        {50, 7, "1 2 3 4 5 6 7! 8 9 10 ", "1 2 3 4 5 6 7! 8 9 10 "},
        {50, 0, "1 2 3 4 5 47 48 49 50 -1! ", "1 2 3 4 5 6 7 8 9 -1! "},
        {3, 2, "1 2! 3 ", "1 2! 3 "},
        {3, 0, "1 2 3 -1! ", "1 2 -1! "},
        {0, 0, "-1! ", "-1! "},
    };
    for (const auto& row : cases) {
        Value::List people;
        for (int rank = row.riders; rank > 0; --rank)
            people.push_back(rider(rank, rank == row.player ? "me" : std::to_string(rank)));
        people.push_back(Value::Record{{"id", "unknown"}, {"userDetail", Value()}});
        const Value reply = Value::Record{{"result", Value::Record{{"global", people}}}};
        const auto friends = menu.boards->ParseResponse_JSON(reply, LeaderBoardType::Friends);
        const auto world = menu.boards->ParseResponse_JSON(reply, LeaderBoardType::Global);
        ASSERT_TRUE(friends && world);
        EXPECT_EQ(ranks(*friends), row.friends);
        EXPECT_EQ(ranks(*world), row.world);
        EXPECT_EQ(world->front().name, row.riders > 0 ? "Ace" : "Maximiliana-L");
    }
}

TEST(Replies, WhatIsNoBoardIsNone) {
    Menu menu("", false);
    for (const char* reply :
         {"{}", "[]", "5", R"({"result": null})", R"({"result": {"weekly": []}})", R"({"result": {"global": {}}})",
          R"({"result": {"global": [5]}})",
          R"({"result": {"global": [{"id": 1, "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": "many", "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": 1e12, "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": 1, "rank": 1, "userDetail": "A"}]}})"})
        EXPECT_FALSE(menu.boards->ParseResponse_JSON(*QxJsonHelper::Deserialize<Value>(reply), LeaderBoardType::Global))
            << reply;
}

}   // namespace
