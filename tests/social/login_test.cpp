// What the log-in, invitations and sharing bring, and that whatever the network answers, each is paid once at most and
// nobody is kept waiting.
#include "Town.h"

#include "base/SyncManager.h"
#include "phone/SocialNetwork.h"
#include "plugins/online/PricingPlugin.h"
#include "social/GPGSManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "social/SocialPopUps.h"
#include "ui/HUDPanel.h"
#include "ui/Purchase.h"

#include <fstream>

namespace {

constexpr int gift = 500, invitation = 20;

struct Social : testing::Test {
    void SetUp() override { Town::forgetAll(); }
};

bool isWaiting() { return GUIClickEventReceiver::enableGameBlockerPopup; }
void logIn() { screens().showFacebookLoginScreen(eFacebookLoginSource::SETTINGS); }

}   // namespace

TEST_F(Social, ALogInEndsWithWhateverTheNetworkAnswers) {
    static const struct {
        const char *answers, *luck;
        bool isIn;
    } cases[] = {{"no", "", false},         {"yes", "error", false}, {"yes", "empty", false},
                 {"yes", "silence", false}, {"yes", "", true},       {"yes", "", true}};
    Town town;
    for (const auto& test : cases) {
        town.set({.answers = test.answers, .luck = test.luck});
        logIn();
        town.wait(3);
        EXPECT_EQ(FacebookSDKManager::IsSessionValid(), test.isIn) << test.answers << test.luck;
        EXPECT_EQ(FacebookSDKManager::isValidLogin, test.isIn) << test.answers << test.luck;
        EXPECT_EQ(coins(), test.isIn ? gift : 0) << test.answers << test.luck;
        EXPECT_FALSE(isWaiting()) << test.answers << test.luck;
    }
}

TEST_F(Social, AnAnswerAfterTheLogOutChangesNothing) {
    Town town;
    logIn();
    town.wait(1);
    logIn();   // asks once more who he is
    FacebookSDKManager::Logout();
    town.wait(1);
    EXPECT_FALSE(FacebookSDKManager::isValidLogin);
    EXPECT_EQ(GameManager::instance->m_userID, "");
}

TEST_F(Social, TheFirstLogInBringsItsGiftOnce) {
    const auto file = Town::folder / "settings.json", killed = Town::folder / "killed.json";
    for (int start = 0; start < 4; ++start) {
        {
            Town town;
            for (int time = 0; time < 2; ++time) {
                logIn();
                town.wait(1.5);
                EXPECT_EQ(coins(), gift) << "start " << start;
                EXPECT_EQ(DataManager::instance->GetReviveCount(), 5 + 2);   // hearts
                EXPECT_EQ(DataManager::instance->GetHeadStartCount(), 1);
                FacebookSDKManager::Logout();
                EXPECT_FALSE(FacebookSDKManager::IsSessionValid());
            }
            if (start % 2 == 0) logIn(), town.wait(1);   // and stays in
            std::filesystem::copy_file(file, killed);
        }
        std::filesystem::rename(killed, file);   // what it wrote at its end is lost
    }
}

TEST_F(Social, APriceTableWithoutAGiftIsNoNewsForThePlayer) {
    Town town({.prices = R"({"Items": []})"});
    logIn();
    town.wait(1.5);
    EXPECT_TRUE(FacebookSDKManager::isValidLogin);
    EXPECT_EQ(coins(), 0);
    EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
}

TEST_F(Social, TheGiftIsWhatWasPromisedWhateverPricesCome) {
    Town town({.addresses = R"({"pricingToolUrl_v2": ")" + Server::url("/prices/") + "\"}"});
    const auto send = [&](int coins) {
        Server::set("prices",
                    R"({"items": {"FB_REWARD": {"0": {"extras": "{\"Extra_1\": \"1\"}", "currencies": "{\"Coins\": )" +
                        std::to_string(coins) + R"(}"}}}})");
        bool isHere = false;
        PricingPlugin::RefreshPricingItems([&] { isHere = true; }, 5);
        town.play([&] { return isHere; });
    };
    send(gift);
    screens().ShowFacebookPopUp();
    send(9);
    town.tap("Ok");
    town.wait(1.5);
    EXPECT_EQ(coins(), gift);
}

// Its coins fly to the counter when he is back in the menu, where some may be spent already.
TEST_F(Social, AGiftThatIsSpentAtOnceLeavesNoDebts) {
    Town town;
    GUIManager::instance->showGUI(GUIState::Settings);
    logIn();
    town.wait(1.5);
    EXPECT_TRUE(buy({gift}, "Everything"));
    GUIManager::instance->showGUI(GUIState::MainMenu);
    town.wait(0.1);
    const Object& menu = *GUIManager::instance->panel(GUIState::MainMenu);
    EXPECT_EQ(menu.get<HUDPanel>()->_coinlabel->text, "0");
}

// Its makers' reports depend on these lines.
TEST_F(Social, TellsTheMakerWhatIsTapped) {
    static constexpr struct {
        const char *taps, *told;
    } cases[] = {{"Settings", "Main_Menu Settings"},
                 {"Settings Login", "Setting Facebook;On"},
                 {"Settings Login", "Leaderboards FB_Connect;No"},
                 {"Settings Login Ok Ok Login", "Setting Facebook;Off"},
                 {"MystryBox", "Main_Menu Free_Safe_Box"}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.taps);
        Town::forgetAll();
        Town town;
        std::istringstream taps(one.taps);
        for (std::string button; taps >> button;) town.tap(button);
        EXPECT_NE(Util::ReadFile(Town::folder / "phone/events.txt").find(std::string(one.told) + ";"),
                  std::string::npos);
    }
}

TEST_F(Social, AnInvitationBringsTwentyCoins) {
    static const Facts cases[] = {{},
                                  {.friends = "2001 Sela 4200"},
                                  {.answers = "no"},
                                  {.luck = "error"},
                                  {.luck = "empty"},
                                  {.luck = "silence"},
                                  {.friends = ""}};
    Town town;
    logIn();
    town.wait(1);
    for (const Facts& facts : cases) {
        const int before = coins();
        const bool isPaid = facts.answers == std::string("yes") && !*facts.luck && *facts.friends;
        town.set(facts);
        screens().OnButton_Invite();
        town.wait(3);
        EXPECT_EQ(coins() - before, isPaid ? invitation : 0) << facts.answers << facts.luck << facts.friends;
        EXPECT_FALSE(isWaiting());
    }
}

TEST_F(Social, InvitesTheFriendsWhoAreTicked) {
    Town town({.answers = "ask"});
    std::string text;
    SocialNetwork::invite("Come!", [&](const SocialNetwork::Result& result) { text = result.text; });
    town.wait(1);
    town.tap("First");   // nobody is ticked yet
    const Ref<Object> rows = findObject("System/Checklist(Clone)/Card/List/Rows");
    rows->child(std::size_t{1})->send("OnClick");
    town.tap("First");
    EXPECT_EQ(text, R"({"to":"2002"})");
}

TEST_F(Social, SharesAfterTheLogIn) {
    Town town({.answers = "no"});
    const auto shareAndLogIn = [&] {
        screens().share("My score!");
        town.tap("Ok");   // of what the log-in brings
        town.wait(1);
    };
    shareAndLogIn();
    town.set({});
    logIn();   // for something else
    town.wait(1);
    EXPECT_EQ(Town::posts(), "");
    screens().share("My score!");
    town.wait(1);
    FacebookSDKManager::Logout();
    settings().set("FShareImage", "https://pellwin.example/cup.png");   // as a server names it
    screens().share("And once more");
    town.wait(1);
    const std::string posts = Town::posts();
    const std::size_t second = posts.find("https://pellwin.example/cup.png: And once more");
    EXPECT_LT(posts.find("trophy: My score!"), second);
    EXPECT_NE(second, posts.npos);
}

TEST_F(Social, GivesHimTimeToThink) {
    Town town({.answers = "ask"});
    screens().share("My score!");
    for (const char* yes : {"Ok", "First"}) town.tap(yes);     // the log-in, and at once the next question
    town.world.setPaused(true), town.world.setPaused(false);   // he looks at another window
    town.wait(3);
    EXPECT_TRUE(isWaiting());
    town.tap("First");
    town.wait(1);
    EXPECT_FALSE(isWaiting());
    EXPECT_NE(Town::posts(), "");
}

// In the middle of the game, when the board has been shown already.
TEST_F(Social, MeetsTheTownspeopleThatAServerSends) {
    Town town;
    const auto board = NoLoginLeaderboardManager::Instance();
    const std::string file = "NoLoginLeaderboardConfig.txt";
    town.world.addFile(SyncManager::shippedFiles + file, R"({"BotCount": [{"name": "Newcomer", "score": 100}]})");
    GameBalancingPlugin::OnFileDownloadComplete(file);
    ASSERT_EQ(board->BotRank().size(), 2u);
    EXPECT_EQ(board->BotRank().front().name, "Newcomer");
}

TEST_F(Social, PromisesNoGiftWithoutANetwork) {
    Town town;
    app().online = false;
    town.tap("Settings"), town.tap("Login");
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<FullyUpgradePopUp>());
}

TEST_F(Social, TriesAgainWhenThereIsANetwork) {
    Town town;
    logIn();
    town.wait(1);
    town.tap("Ok");
    app().online = false;
    screens().share("My score!");
    town.wait(0.5);
    town.tap("Yes");
    EXPECT_EQ(Town::posts(), "");
    app().online = true;
    town.tap("Yes");
    EXPECT_NE(Town::posts().find("My score!"), std::string::npos);
}

TEST_F(Social, TheBestMedalIsShared) {
    static const struct {
        int level;
        const char* words;
    } cases[] = {{25, "unlock Silver Badge"}, {64, "unlock Gold Badge"}, {75, "ALL LEVELS PLATINUM"}};
    Town town;
    logIn();
    town.wait(1);
    town.tap("Ok");
    for (const auto& test : cases) {
        DataManager::instance->SetProgressionLevel(test.level - 1);
        GUIManager::instance->showGUI(GUIState::BadgeUnlock);
        town.tap("Share");
        EXPECT_NE(Town::posts().find(test.words), std::string::npos) << test.level;
    }
}

// Whatever the phone remembers.
TEST_F(Social, IsNothingForMinors) {
    {
        Town town;
        logIn();
        town.wait(1);
    }
    for (const Facts& facts : {Facts{.age = 9, .challenge = "https://challenge.example"}, Facts{.account = ""}}) {
        Town town(facts);
        EXPECT_FALSE(SocialNetwork::isLoggedIn());
        EXPECT_FALSE(SocialManager::isThere());
        for (const GUIState state :
             {GUIState::MainMenu, GUIState::Settings, GUIState::EndGame, GUIState::BadgeUnlock}) {
            GUIManager::instance->showGUI(state);
            town.wait(0.5);
            for (const char* button : {"WeeklyChallenge", "Login", "Friends", "Share"})
                EXPECT_FALSE(town.interface.perform("tap " + std::string(button))) << button << " on " << int(state);
        }
    }
}

// Saved games of before the service had ids know the goals by their own names.
TEST_F(Social, TheGamesServiceLearnsWhatWasReachedBefore) {
    std::ofstream(Town::folder / "settings.json") << R"({"Complete_Tutorial": 1, "ScoreHighScore": "4200"})";
    Town town;
    const Settings& phone = Phone::current().facts;
    EXPECT_EQ(phone.getText("achievement pw.achievement.001"), "unlocked");
    EXPECT_EQ(phone.getText("score pw.leaderboard.001"), "4200");
    EXPECT_FALSE(phone.has("achievement pw.achievement.002"));
    town.set({.answers = "ask"});
    GPGSManager::ShowAchievementsUI();
    town.wait(1);
    const Ref<Object> rows = findObject("System/Checklist(Clone)/Card/List/Rows");
    EXPECT_EQ(rows->children().size(), 10u);
    EXPECT_TRUE(rows->child(std::size_t{0})->child("Tick")->isActive());
    EXPECT_FALSE(rows->child(std::size_t{1})->child("Tick")->isActive());
    town.tap("Second");
    EXPECT_FALSE(GPGSManager::IsGPGSLoggedIn());
}

TEST_F(Social, TheOfferToLogInWaitsForAPrize) {
    Town town;
    town.ride(), town.wait(3);
    DataManager::instance->YesterDayFinished = true;
    GameManager::instance->backToMainMenu(true), town.wait(3);
    const auto isOffered = [] { return PopupManager::GetInstance()->GetPopupActive<FaceBookLogingGift>(); };
    EXPECT_FALSE(isOffered());
    town.interface.enter(), town.wait(1);
    EXPECT_TRUE(isOffered());
}
