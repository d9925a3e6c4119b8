// The challenge of the week: what its server may answer, and what the player then sees.
#include "Town.h"

#include "base/Globals.h"

namespace {

std::string people(int count) {
    std::string list;
    for (int i = 1; i <= count; ++i)
        list += (i > 1 ? ", " : "") + ("{\"name\": \"[Sela] " + std::to_string(i)) +
                "\", \"rank\": " + std::to_string(i) +
                ", \"picture\": \"\", \"StartDate\": \"1 Dec\", \"EndDate\": \"7 Dec\", \"points\": " +
                std::to_string(9000 - i) + "}";
    return "[" + list + "]";
}

std::string reply(int players, int winners, const std::string& points = "520") {
    return R"({"status": true, "id": 123456789012, "points": )" + points + R"(, "name": "Mira", "Players": )" +
           people(players) + R"(, "LastWeeksWinner": )" + people(winners) + "}";
}

const Object& page() { return *findObject("Screens/WeeklyChallenge", Hidden::Include); }
std::size_t rows() { return page().child("List/Rows")->children().size(); }
std::string words() {
    const Ref<Object> words = page().child("Instead");
    return words->isActive() ? words->get<Label>()->text : "";
}

struct Challenge : testing::Test {
    void SetUp() override { Town::forgetAll(); }
};

// From the menu, with a log-in on the way.
void openPage(Town& town) {
    town.tap("WeeklyChallenge");
    if (!FacebookSDKManager::IsSessionValid()) town.tap("Ok");
    town.play([&] { return town.wait(0.02), !page().child("Loading")->isActive(); });
}

}   // namespace

TEST_F(Challenge, SaysSomethingWhateverTheServerAnswers) {
    static const struct {
        std::string fault, document;
        std::size_t players, winners;
        const char *forPlayers = "", *forWinners = "";
    } cases[] = {
        {"", reply(3, 2), 3, 2},
        {"", reply(0, 1), 0, 1, "UI_Nobody_Yet"},
        {"", reply(2, 0), 2, 0, "", "UI_Challenge_No_Winners"},
        {"", reply(30, 25), 20, 20},
        {"", R"({"Players": [{"name": "Sela", "points": "many"}, {"points": 5}, 7, null], "LastWeeksWinner": 3})", 1, 0,
         "", "UI_Challenge_No_Winners"},
        {"", "[]", 0, 0, "UI_Board_Silent", "UI_Board_Silent"},
        {"", "", 0, 0, "UI_Board_Silent", "UI_Board_Silent"},
        {"error", "", 0, 0, "UI_Board_Silent", "UI_Board_Silent"},
        {"garbage", "", 0, 0, "UI_Board_Silent", "UI_Board_Silent"},
        {"cut", reply(3, 2), 0, 0, "UI_Board_Silent", "UI_Board_Silent"}};
    for (const auto& test : cases) {
        Server::set("challenge", test.document);
        Town::forgetAll();
        Town town({.challenge = Server::url("/challenge", test.fault)});
        openPage(town);
        EXPECT_EQ(rows(), test.players) << test.fault << test.document;
        EXPECT_EQ(words(), Globals::GetText(test.forPlayers)) << test.fault << test.document;
        town.tap("Winners");
        town.play([&] { return town.wait(0.02), !page().child("Loading")->isActive(); });
        EXPECT_EQ(rows(), test.winners) << test.fault << test.document;
        EXPECT_EQ(words(), Globals::GetText(test.forWinners)) << test.fault << test.document;
        town.tap("Back");
        EXPECT_EQ(GUIManager::instance->guiState, GUIState::MainMenu);
    }
}

// Nobody waits for a server that keeps silent.
TEST_F(Challenge, CanBeLeftAtAnyTime) {
    Town town({.challenge = Server::url("/challenge", "silent")});
    town.tap("WeeklyChallenge");
    town.tap("Ok");
    EXPECT_TRUE(page().child("Loading")->isActive());
    town.tap("Winners");
    town.tap("Back");
    EXPECT_EQ(coins(), 500);   // the log-in's gift, where he sees his coins
    EXPECT_FALSE(page().isActive());
}

TEST_F(Challenge, KnowsThePlayerByHisExactId) {
    Server::set("challenge", reply(1, 1));
    Town town({.challenge = Server::url("/challenge")});
    DataManager::instance->setHighScore(400);
    openPage(town);
    EXPECT_EQ(DataManager::instance->getHighScore(), 520);   // from another phone
    DataManager::instance->setHighScore(600);
    Server::log();
    SocialManager::instance->UpdateWeeklyChallengePoints();
    std::string asked;
    town.play(
        [&] { return town.wait(0.02), (asked += Server::log()).size() > 2 && asked.find("WCPoints") != asked.npos; });
    EXPECT_NE(asked.find("123456789012"), asked.npos) << asked;
    EXPECT_EQ(DataManager::instance->getHighScore(), 600);
    FacebookSDKManager::Logout();
    EXPECT_EQ(settings().getText("PlayerID"), "0");   // the next one is somebody else
}

// Its reply speaks of him alone.
TEST_F(Challenge, KeepsItsListsWhenARideIsReported) {
    Server::set("challenge", reply(3, 2));
    Town town({.challenge = Server::url("/challenge")});
    openPage(town);
    Server::set("challenge", R"({"id": 77, "points": 900, "friendsPoints": [], "gamePoints": []})");
    SocialManager::instance->UpdateWeeklyChallengePoints();
    town.play([&] { return town.wait(0.02), DataManager::instance->getHighScore() == 900; });
    town.tap("Winners");
    EXPECT_EQ(rows(), 2u);
    town.tap("Players");
    EXPECT_EQ(rows(), 3u);
    EXPECT_EQ(page().child("List/Rows")->children()[0]->child("Name")->get<Label>()->text, "(Sela) 1");   // no marks
}

TEST_F(Challenge, TakesNobodyForTheOneWhoLoggedOut) {
    Server::set("challenge", reply(0, 0));
    Town town({.challenge = Server::url("/challenge", "slow")});
    screens().showFacebookLoginScreen();
    town.wait(1);
    SocialManager::instance->UpdateWeeklyChallengePoints();
    FacebookSDKManager::Logout();
    town.set({.account = "1002 Arun"});
    screens().showFacebookLoginScreen();
    town.wait(1);
    const auto end =
        std::chrono::steady_clock::now() + std::chrono::milliseconds(2500);   // the answer takes two seconds
    town.play([&] { return std::chrono::steady_clock::now() > end; });
    EXPECT_TRUE(FacebookSDKManager::IsSessionValid());
    EXPECT_EQ(settings().getText("PlayerID", "0"), "0");
    EXPECT_EQ(DataManager::instance->getHighScore(), 0);
}
