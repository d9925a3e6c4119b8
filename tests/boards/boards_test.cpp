// A score's way to the boards and back, past servers that do all that a server can do wrong.
#include "Menu.h"

#include "plugins/core/QxJsonHelper.h"
#include "run/GameManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "tests/Ride.h"

namespace {

std::string shown(const LeaderBoardManager::Board& board) {   // "1 Sela 4200, 2 Mira! 500"
    std::string text;
    for (const FBUserData& one : board)
        text += (text.empty() ? "" : ", ") + std::to_string(one.rank) + " " + one.name + (one.isPlayer ? "! " : " ") +
                std::to_string(one.score);
    return text;
}

struct Boards : testing::Test {
    void SetUp() override { std::filesystem::remove(Menu::saved); }
};

TEST_F(Boards, AScoreTravelsThereAndBack) {
    Menu menu;
    menu.play([&] { return menu.data().GetUnsubmittedHighScore() == 0 && !menu.boards().fetchingFriendList; });
    EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Sela 4200, 2 Mira! 500, 3 Toma 150, 4 Ruko 30");
    EXPECT_EQ(menu.data().GetNextFriendsScore(), 4200);
    EXPECT_EQ(LeaderBoardManager::GetNextFriend(30)->name, "Toma");
    EXPECT_EQ(LeaderBoardManager::GetNextFriend(4200), nullptr);
    menu.data().setHighScore(100);   // the results show his neighbours
    EXPECT_EQ(shown(NoLoginLeaderboardManager::Instance()->aroundPlayer(3)), "44 Tikku 130, 45 You! 100, 46 Ollo 60");

    menu.ride();
    menu.wait(1);
    EXPECT_EQ(menu.data().GetBeatTotalFriendsCount(), 1);   // the last one is the first to overtake
    menu.data().score = 5000;
    GameManager::instance->gameOver_2(GameOverType::Wall);   // nobody has to wait for a server to see this
    EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Mira! 5000, 2 Sela 4200, 3 Toma 150, 4 Ruko 30");

    menu.openBoard();
    EXPECT_TRUE(menu.panel().tabs->isActive());
    menu.panel().OnButton_Tab(LeaderBoardPanel::World);
    EXPECT_TRUE(menu.panel().wheel->isActive());
    menu.play([&] { return menu.boards().GlobalListFetched; });
    EXPECT_FALSE(menu.panel().wheel->isActive());
    EXPECT_EQ(shown(menu.boards().globalUserDataList),
              "1 Aruna 91000, 2 Beko 64000, 3 Chidi 41000, 4 Mira! 5000, 5 Sela 4200, 6 Toma 150, 7 Ruko 30");
}

TEST_F(Boards, OnlyWhatTheServerTookIsForgotten) {
    for (const char* fault : {"silent", "error", "reset"}) {
        Menu menu(fault);
        menu.openBoard();
        EXPECT_EQ(menu.data().GetUnsubmittedHighScore(), 500) << fault;
    }
    Menu menu("slow");
    menu.play([&] { return menu.boards().fetchingFriendList; });
    menu.wait(5);
    menu.data().SetUnsubmittedHighScore(900);   // he has ridden on meanwhile
    menu.play([&] { return !menu.boards().fetchingFriendList; });
    EXPECT_EQ(menu.data().GetUnsubmittedHighScore(), 900);
}

TEST_F(Boards, AScoreUnderWayOutlivesTheGame) {
    const auto killed = Menu::folder / "killed.json";
    {
        Menu menu("silent");
        menu.data().SetUnsubmittedHighScore(7000), menu.data().Save();
        menu.play([&] { return menu.boards().fetchingFriendList; });
        menu.wait(1);
        std::filesystem::copy_file(Menu::saved, killed);
    }
    std::filesystem::rename(killed, Menu::saved);   // what it wrote at its end is lost
    Menu menu;
    menu.play([&] { return menu.data().GetUnsubmittedHighScore() == 0 && !menu.boards().fetchingFriendList; });
    EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Mira! 7000, 2 Sela 4200, 3 Toma 150, 4 Ruko 30");
}

// His friends are then as good as the network says, and the other boards have a friendly word.
TEST_F(Boards, EveryWaitEnds) {
    for (const char* fault : {"silent", "error", "garbage", "cut"}) {
        Menu menu(fault);
        menu.openBoard();
        EXPECT_EQ(shown(LeaderBoardManager::FacebookFriendDataList), "1 Sela 4200, 2 Mira! 500, 3 Toma 150, 4 Ruko 30");
        for (const auto tab : {LeaderBoardPanel::World, LeaderBoardPanel::Period}) {
            menu.panel().OnButton_Tab(tab);
            menu.play([&] { return !menu.boards().fetchingGlobalList; });
            EXPECT_FALSE(menu.panel().wheel->isActive()) << fault;
            EXPECT_NE(menu.panel().words->text, "") << fault;
        }
    }
}

TEST_F(Boards, NobodyIsAskedWithoutAServerAnAccountOrAnAge) {
    static constexpr struct {
        const char *fault, *account;
        float age;
    } cases[] = {{"none", "1001 Mira", 30}, {"", "", 30}, {"", "1001 Mira", 7}};
    for (const auto& row : cases) {
        Menu menu(row.fault, row.account, row.age);
        menu.openBoard();
        menu.wait(1);
        EXPECT_FALSE(menu.panel().tabs->isActive());
        EXPECT_EQ(menu.panel().words->text, "");
        EXPECT_GT(menu.panel().list->content()->children().size(), 40u);   // the town
        EXPECT_EQ(Server::log(), "[]");
    }
}

// However the list is thrown, it rests where no row is half under the awning.
TEST_F(Boards, RowsStopWhole) {
    Menu menu(Menu::noServer);
    menu.openBoard();
    menu.wait(3);
    const ScrollView& list = *menu.panel().list;
    const float start = list.position().y, step = menu.panel().offset;
    float before = start;
    for (const int speed : {-9, -30, -3, -14, 7, 20, 40}) {   // dots a frame
        const auto at = [&](int frame) { return Vector2(360, 640 + speed * frame); };
        menu.interface.touches.down(1, at(0));
        for (int frame = 1; frame < 9; ++frame) menu.interface.touches.move(1, at(frame)), menu.wait(0.017);
        menu.interface.touches.up(1, at(9));
        menu.wait(4);
        const float rows = (list.position().y - start) / step;
        EXPECT_NEAR(rows, std::round(rows), 0.01) << speed;
        EXPECT_NE(list.position().y, before) << speed;
        before = list.position().y;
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
    Menu menu(Menu::noServer);
    GameManager::instance->m_userID = "me";
    GameManager::instance->m_username = "[Maxi]miliana-Luise of the Mill";
    static constexpr struct {
        int riders, player;   // 0: he isn't there
        const char *friends, *world;
    } cases[] = {
        {50, 30, "1 2 3 4 5 28 29 30! 31 32 ", "1 2 3 4 5 6 7 8 9 10 30! "},
        {50, 50, "1 2 3 4 5 46 47 48 49 50! ", "1 2 3 4 5 6 7 8 9 10 50! "},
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
        const auto friends = menu.boards().ParseResponse_JSON(reply, LeaderBoardType::Friends);
        const auto world = menu.boards().ParseResponse_JSON(reply, LeaderBoardType::Global);
        ASSERT_TRUE(friends && world);
        LeaderBoardManager::FacebookFriendDataList = *friends;
        EXPECT_EQ(ranks(menu.boards().friendsInView()), row.friends);
        EXPECT_EQ(ranks(*world), row.world);
        EXPECT_EQ(world->front().name, row.riders > 0 ? "Ace" : "(Maxi)miliana");
    }
}

TEST(Replies, WhatIsNoBoardIsNone) {
    Menu menu(Menu::noServer);
    for (const char* reply :
         {"{}", "[]", "5", R"({"result": null})", R"({"result": {"weekly": []}})", R"({"result": {"global": {}}})",
          R"({"result": {"global": [5]}})",
          R"({"result": {"global": [{"id": 1, "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": "many", "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": 1e12, "rank": 1, "userDetail": {"name": "A"}}]}})",
          R"({"result": {"global": [{"id": 1, "point": 1, "rank": 1, "userDetail": "A"}]}})"})
        EXPECT_FALSE(
            menu.boards().ParseResponse_JSON(*QxJsonHelper::Deserialize<Value>(reply), LeaderBoardType::Global))
            << reply;
}

}   // namespace
