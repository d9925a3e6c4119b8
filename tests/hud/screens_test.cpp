// Whoever taps about can always go on, and the back key answers.
#include "../hits/game.h"
#include "ads/AdMediationManager.h"
#include "phone/Phone.h"
#include "store/StoreScreens.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

#include <algorithm>

TEST(Screens, TheBackKeyAnswersWhateverStandsInFront) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    const PopupManager& popups = *PopupManager::GetInstance();
    const auto back = [&] {
        ride.wait(0.1);
        ride.interface.step(World::frameLength), ride.interface.back();
        ride.interface.step(World::frameLength), ride.wait(0.1);
    };
    back();
    EXPECT_TRUE(ride.game->gamePaused);
    gui.showGUI(GUIState::Settings);
    gui.message("NoVideoAvail");
    back();
    EXPECT_FALSE(popups.PopupActive());
    EXPECT_TRUE(gui.panel(GUIState::Settings)->isActive());
    back();
    EXPECT_FALSE(gui.panel(GUIState::Settings)->isActive());
    EXPECT_TRUE(gui.panel(GUIState::Pause)->isActive());
    gui.ShowMainMenuPopUp();
    back();
    EXPECT_FALSE(popups.PopupActive());
    back();
    EXPECT_FALSE(gui.panel(GUIState::Pause)->isActive());

    ride.game->pauseGame(false, true, false);
    StoreScreens::instance->ShowHeadstartPopup();
    EXPECT_TRUE(ride.game->gamePaused);
    back();
    EXPECT_FALSE(ride.game->gamePaused);
}

// Screens of which only one may be there, and none while he rides.
std::string screensShown(World& world) {
    std::string shown;
    for (const char* root : {"Screens", "Hud"})
        for (const Object* panel : world.find(root)->children())
            if (panel->isActive() && panel->name() != "Countdown" && panel->name() != "Reward" &&
                panel->name().find("Run") != 0 && panel->name() != "FlyingCoins")
                shown += panel->name() + " ";
    return shown;
}

// Whatever was shown before.
TEST(Screens, EachPageHasAButton) {
    Ride ride;
    settings().set("MISSION_INFO_DISPLAYED", 1);   // a popup would stand before the next page
    GUIManager& gui = *GUIManager::instance;
    settings().set("DiwaliRewardClaimed", 1);   // else its gift comes before the menu
    for (int round = 0; round < 2; ++round)
        for (const Page& page : gui.pages) {
            gui.showGUI(page.state);
            ride.wait(0.1);
            const auto buttons = page.panel->getAllInChildren<Button>();
            EXPECT_FALSE(buttons.empty()) << nameOf(page.state);
        }
}

// Whoever taps about can always go on: from ride to ride, without an error on the way, whatever becomes of videos.
TEST(Screens, NoTouchLeadsIntoADeadEnd) {
    WholeGame whole;
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    whole.open();
    Random random(7);
    for (int touch = 0; touch < 10000; ++touch) {
        if (touch % 20 == 0) {
            app().online = random.range(0, 5) > 0;
            const char* const ends[] = {"watched", "watched", "closed", "failed", "none"};
            for (const char* network : {"first video network", "second video network"})
                Phone::current().facts.set(network, ends[random.range(0, 5)]);
        }
        if (random.range(0, 12) == 0)
            whole.interface.back();
        else
            whole.interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        whole.wait(1. / 3);
        const std::string shown = screensShown(whole.world);
        const GameManager& game = *GameManager::instance;
        EXPECT_LE(std::ranges::count(shown, ' '), game.gameActive && !game.gamePaused ? 0 : 1) << shown;
        ASSERT_FALSE(HasFailure()) << "touch " << touch;
    }
    EXPECT_GT(GameManager::TotalGamesPlayed, 10);
}
