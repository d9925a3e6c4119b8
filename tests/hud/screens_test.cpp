// Whoever taps about can always go on, and the back key answers.
#include "ads/AdMediationManager.h"
#include "heroes/CharacterTokenNotification.h"
#include "heroes/NewRiderPopUp.h"
#include "hud/EndGamePanel.h"
#include "hud/RevivePanel.h"
#include "missions/MissionManager.h"
#include "phone/Phone.h"
#include "phone/VideoNetwork.h"
#include "rewards/DailyWord.h"
#include "rewards/RewardPopup.h"
#include "rewards/RewardScreens.h"
#include "store/InsufficientCurrencyPopup.h"
#include "store/StoreScreens.h"
#include "tests/Ride.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

#include <algorithm>

TEST(Screens, TheBackKeyAnswersWhateverStandsInFront) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    const PopupManager& popups = *PopupManager::GetInstance();
    const auto back = [&] {
        ride.wait(0.4);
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

// Pressed twice, it doesn't reach what the video has covered.
TEST(Screens, TheBackKeyClosesAVideoAndNothingElse) {
    Ride ride;
    app().online = true;
    Phone::current().facts.set("first video network", "closed");
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    ride.game->ReviveTimer = 60;
    ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
    ride.wait(3);
    const Ref<phone::Film> film = clone(templateNamed("screens/Film"), findObject("System"))->get<phone::Film>();
    ride.interface.back();
    EXPECT_TRUE(film->closed);
    film->object->destroyNow();
    RevivePanel::instance->OnButton_WatchVideo();
    for (int key = 0; key < 2; ++key) ride.wait(0.1), ride.interface.back();
    ride.wait(0.1);
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<RevivePanel>());
}

// Whatever a ride has won and finished comes first; then he sees what it has come to.
TEST(Screens, EnterLeadsThroughAllPrizesToTheResultsAndOn) {
    Ride ride;
    settings().set("MISSION_INFO_DISPLAYED", 1);
    GUIManager& gui = *GUIManager::instance;
    for (int won = 0; won < 8; ++won) {
        ride.game->godMode = true;
        if (won & 1)
            for (Mission& mission : MissionManager::instance->activeMissions())
                MissionManager::instance->MissionComplete(mission);
        if (won & 2) ride.data->SetNumOfMysteryBoxCollected(2);
        for (int letter = 0; won & 4 && letter < 12; ++letter) CollectLetters(missingLetter());
        ride.wait(1);
        ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
        ride.wait(3);
        for (int key = 0; key < 20 && gui.guiState != GUIState::EndGame; ++key) ride.interface.enter(), ride.wait(3);
        EXPECT_TRUE(gui.panel(GUIState::EndGame)->isActive()) << won;
        EXPECT_EQ(ride.data->GetNumOfMysteryBoxCollected(), 0) << won;
        for (int key = 0; key < 3 && (!ride.game->gameActive || ride.game->gamePaused); ++key)
            ride.interface.enter(), ride.wait(5);
        ASSERT_TRUE(ride.game->gameActive) << won;
    }
}

// Whatever has led him elsewhere on the way to them.
TEST(Screens, NobodyRidesPastResultsThatHeHasNotSeen) {
    Ride ride;
    settings().set("MISSION_INFO_DISPLAYED", 1);
    ride.data->progressionLevel = 23;   // the next one brings a medal
    for (Mission& mission : MissionManager::instance->activeMissions())
        MissionManager::instance->MissionComplete(mission);
    ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
    GUIManager& gui = *GUIManager::instance;
    for (int key = 0; key < 5 && gui.guiState != GUIState::BadgeUnlock; ++key) ride.wait(3), ride.interface.enter();
    gui.showGUI(GUIState::SpecialPowerUp);
    ride.wait(1);
    ride.interface.back();
    ride.tap("Missions/Bottom/Play");
    EXPECT_EQ(gui.guiState, GUIState::EndGame);
}

// It goes on or closes, and never costs anything.
TEST(Screens, EnterAnswersWhicheverPopupStandsInFront) {
    Ride ride;
    ride.game->godMode = true;
    ride.game->pauseGame(true, true, false);
    PopupManager& popups = *PopupManager::GetInstance();
    StoreScreens::instance->iInsufficientBy = 10;
    Phone::current().facts.set("first video network", "watched");
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    ride.wait(1);
    for (Popup popup :
         {Popup::Eula, Popup::FreePowerUp, Popup::FreeSkinViaAd, Popup::HeadStart, Popup::InsufficientCurrency,
          Popup::MainMenu, Popup::MissionInfo, Popup::MysteryBoxReward, Popup::QuitGame}) {
        const int coins = ride.data->GetTotalCoins();
        popups.ActivatePopUp<PopUpBase>(popup);
        ride.wait(1);
        EXPECT_TRUE(popups.PopupActive()) << nameOf(popup);
        ride.interface.enter();
        ride.wait(0.5);
        EXPECT_FALSE(popups.PopupActive()) << nameOf(popup);
        EXPECT_NE(GUIManager::instance->guiState, GUIState::SpecialPowerUp)
            << nameOf(popup);   // there Enter does nothing
        EXPECT_EQ(ride.data->GetTotalCoins(), coins);
        popups.DeactivatePopup();
    }
}

TEST(Screens, AMessageStaysWhateverComesMeanwhile) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    ride.game->godMode = true;
    const auto message = [] { return PopupManager::GetInstance()->GetPopup<FullyUpgradePopUp>(); };
    for (const bool noticeFirst : {false, true}) {
        if (noticeFirst) gui.ShowMissionNotification("");
        gui.message("NoVideoAvail");
        gui.ShowMissionNotification("");
        ride.wait(12);
        ASSERT_TRUE(message() && message()->object->isActive());
        ride.interface.enter();
        ride.wait(0.5);
        EXPECT_FALSE(message());
    }
}

// What the road had to tell ends with it; other notices wait. Nobody closes a prize before he sees it.
TEST(Screens, APrizeKeepsTheScreenForItself) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    const PopupManager& popups = *PopupManager::GetInstance();
    const auto back = [&] { ride.interface.back(), ride.wait(0.1); };
    CharacterTokenNotification::show(CharacterType::ARMY);
    ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
    ride.wait(0.5);
    EXPECT_FALSE(popups.PopupActive());

    for (const GUIState page : {GUIState::MainMenu, GUIState::TimerMysteryBox}) gui.showGUI(page);
    gui.ShowMissionNotification("");
    ride.wait(0.5);
    RewardPopup::instance->ShowReward(Reward::Type::COINS, 100);
    ride.wait(0.1), back();
    EXPECT_TRUE(RewardPopup::instance->object->isActive());
    EXPECT_FALSE(popups.PopupActive());
    ride.wait(1), back();
    EXPECT_FALSE(RewardPopup::instance->object->isActive());
    gui.showGUI(GUIState::MainMenu);
    ride.wait(0.1);
    EXPECT_TRUE(popups.GetPopupActive<PopUpMissionNotification>());
}

// Else he would wait behind it, and come over the next ride.
TEST(Screens, ANewRiderComesWhenTheNoticeThatAPrizeHasHeldUpIsGone) {
    WholeGame town;
    town.open();
    const PopupManager& popups = *PopupManager::GetInstance();
    RewardPopup::instance->ShowReward(Reward::Type::COINS, 100);
    GUIManager::instance->ShowMissionNotification("");
    NewRiderPopUp::expect(CharacterType::ARMY);
    town.wait(2), town.interface.back(), town.wait(0.1);
    EXPECT_TRUE(popups.GetPopupActive<PopUpMissionNotification>());
    EXPECT_FALSE(popups.GetPopup<NewRiderPopUp>());
    town.wait(6);
    EXPECT_TRUE(popups.GetPopupActive<NewRiderPopUp>());
}

TEST(Screens, TheWordIsReadThoughItsNoticeHasWaited) {
    Ride ride;
    ride.game->godMode = true;
    GUIManager::instance->ShowMissionNotification("");
    RewardScreens::instance->ShowDailyChallengeNotification();
    ride.wait(6);
    std::string word;
    for (const Object* cell : findObject("Letters/Cells")->children()) word += cell->child("Text")->get<Label>()->text;
    EXPECT_EQ(word, DailyWord::today().letters);
}

// However deep he has gone: back to where each page was opened, and at last to what waits below them.
TEST(Screens, LeadBackToWhereTheyWereOpened) {
    using enum GUIState;
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    const auto back = [&] { ride.interface.back(), ride.wait(0.5); };
    const auto goShopping = [&] {
        for (GUIState page : {Store, CharacterSelection, Store}) gui.showGUI(page), ride.wait(0.5);
        back();
        EXPECT_EQ(gui.guiState, CharacterSelection);
        back();
    };
    ride.game->pauseGame(true, true, false);
    goShopping();
    EXPECT_EQ(gui.guiState, Pause);
    EXPECT_TRUE(ride.game->gamePaused);
    ride.game->pauseGame(false, true, false);

    ride.data->reviveCount = 0;
    ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
    ride.wait(3);
    RevivePanel::instance->OnButton_Revive();   // costs more than he has
    PopupManager::GetInstance()->GetPopup<InsufficientCurrencyPopup>()->OnButton_Store();
    goShopping();
    ride.wait(1);
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<RevivePanel>());
    ride.game->ClearReviveTimer();
    ride.wait(1);

    goShopping();
    EXPECT_EQ(gui.guiState, EndGame);
    back();
    EXPECT_EQ(gui.guiState, MainMenu);
    for (GUIState page : {Settings, Stats, Achievements}) gui.showGUI(page), ride.wait(0.5);
    for (GUIState page : {Stats, Settings, MainMenu}) {
        back();
        EXPECT_EQ(gui.guiState, page);
    }
}

// Whoever looks away finds the pause page, whatever else is shown at that moment.
TEST(Screens, NobodyComesBackToAFrozenRide) {
    Ride ride;
    settings().set("DiwaliRewardClaimed", 1);
    const auto lookAway = [&] {
        ride.world.setFocused(false), ride.wait(4), ride.world.setFocused(true), ride.wait(2);
        EXPECT_EQ(GUIManager::instance->guiState, GUIState::Pause);
        EXPECT_TRUE(GUIManager::instance->panel(GUIState::Pause)->isActiveInScene());
    };
    RewardScreens::instance->ShowDailyChallengeNotification();
    lookAway();
    ride.game->pauseGame(false, true, false);
    GUIManager::instance->message("NoVideoAvail");
    lookAway();
    ride.game->backToMainMenu(true);
    ride.wait(1);
    ride.game->PlayGame();   // he has not set off yet
    lookAway();
}

TEST(Screens, EachRideCanBePaused) {
    Ride ride;
    for (int rides = 0; rides < 2; ++rides) {
        ride.wait(4);
        ride.interface.perform("tap PauseButton");
        ride.wait(0.2);
        EXPECT_TRUE(ride.game->gamePaused);
        ride.game->pauseGame(false, true, false);
        ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
        ride.wait(6);
        EXPECT_EQ(GUIManager::instance->guiState, GUIState::EndGame);
        EndGamePanel::instance->OnButton_Play();
    }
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
