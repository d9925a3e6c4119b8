// Thousands of taps, most of them on what has to do with friends, and each kind of answer from the network: the game
// always goes on.
#include "Town.h"

#include "tests/rounds.h"
#include "ui/PopupManager.h"

TEST(Taps, LeaveNobodyWaiting) {
    const char* const answers[] = {"yes", "yes", "no", "ask"};
    const char* const luck[] = {"", "", "error", "empty", "silence"};
    const char* const buttons[] = {"Friends",         "Share",        "Login",
                                   "WeeklyChallenge", "Invite",       "Leaderboard",
                                   "Settings",        "Store",        "Stats",
                                   "Achievements",    "GamesService", "Players",
                                   "Winners",         "Ok",           "Yes",
                                   "First",           "Second",       "Back",
                                   "Close",           "Home",         "ChecklistRow(Clone)"};
    Town::forgetAll();
    Town town({.challenge = Server::url("/challenge", "garbage")});
    screens().showFacebookLoginScreen(eFacebookLoginSource::NONE), town.wait(1);   // else he seldom shares
    Random random(2);
    const int taps = rounds("TAPS", 3000);
    for (int tap = 0, waited = 0; tap < taps; ++tap) {
        if (tap % 25 == 0) {
            town.set({.answers = answers[random.range(0, 4)], .luck = luck[random.range(0, 5)]});
            app().online = random.range(0, 8) > 0;
            constexpr GUIState pages[] = {GUIState::MainMenu, GUIState::EndGame, GUIState::BadgeUnlock};
            if (!GameManager::instance->gameActive) GUIManager::instance->showGUI(pages[random.range(0, 3)]);
        }
        if (random.range(0, 12) == 0)
            town.interface.back();
        else if (random.range(0, 8) == 0)
            town.interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        else
            town.interface.perform("tap " + std::string(buttons[random.range(0, int(std::size(buttons)))]));
        town.wait(0.3);
        const bool phoneAsks = findObject("System")->children().size() > 1;
        waited = GUIClickEventReceiver::enableGameBlockerPopup && !phoneAsks ? waited + 1 : 0;
        ASSERT_LT(waited, 10) << "tap " << tap;   // three seconds
        ASSERT_FALSE(HasFailure()) << "tap " << tap;
    }
    EXPECT_GT(Town::posts().size(), 50u);
}
