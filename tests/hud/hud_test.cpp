// Popups wait for their turn, numbers count up, and no touch leads into a dead end.
#include "../hits/game.h"
#include "ads/AdMediationManager.h"
#include "phone/Phone.h"
#include "ui/CountUp.h"
#include "hud/EndGamePanel.h"
#include "hud/InGameRightPanel.h"
#include "ui/MessagePopUps.h"
#include "missions/MissionPopUps.h"
#include "store/HeadStartPopup.h"
#include "store/InsufficientCurrencyPopup.h"
#include "store/StoreScreens.h"
#include "hud/RevivePanel.h"
#include "rewards/RewardPopUps.h"
#include "rewards/DailyWord.h"
#include "rewards/MysteryBox.h"
#include "run/ReviveConfigData.h"
#include "run/PowerUpManager.h"
#include "heroes/SpecialPowerUpManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/LayoutHelpers.h"
#include "ui/SettingsEventReceiver.h"
#include "widgets/widgets.h"

// A note of priority 5, and offers of several priorities that may push it aside.
struct Popups {
    World world;
    PopupManager* popups = nullptr;

    Popups() {
        world.addScene("Popups", R"([{"name": "Popups"}, {"name": "Manager", "PopupManager": {}}])");
        world.addTemplate("popups/PopUp-LevelUp", R"({"LevelUpPopup": {"priorityOrder": 5}})");
        world.addTemplate("popups/PopUp-WelcomeBack",
                          R"({"WelcomeBackPopUp": {"priorityOrder": 4, "forceOrderbyPriority": true}})");
        world.addTemplate("popups/PopUp-PleaseWait",
                          R"({"PopUpPleaseWait": {"priorityOrder": 5, "forceOrderbyPriority": true}})");
        world.loadScene("Popups");
        popups = PopupManager::GetInstance();
    }
};

TEST(Popups, TheFirstStaysUntilAnEqualOrHigherOneForcesItsWay) {
    Popups game;
    const auto note = game.popups->ActivatePopUp<LevelUpPopup>(Popup::LevelUp);
    const auto lower = game.popups->ActivatePopUp<WelcomeBackPopUp>(Popup::WelcomeBack);
    EXPECT_TRUE(note->object->isActive());
    EXPECT_FALSE(lower->object->isActive());
    EXPECT_EQ(note->creationOrder, 1);

    const auto equal = game.popups->ActivatePopUp<PopUpPleaseWait>(Popup::PleaseWait);
    EXPECT_TRUE(equal->object->isActive());
    EXPECT_FALSE(note->object->isActive());
    EXPECT_EQ(game.popups->ActivePopupTag(), "PleaseWait");

    game.popups->DeactivatePopup(lower);   // it waits: nothing changes on the screen
    EXPECT_TRUE(equal->object->isActive());
    game.popups->ActivatePopUp<LevelUpPopup>(Popup::LevelUp);
    equal->ClosePopup();
    EXPECT_TRUE(game.popups->GetPopupActive<LevelUpPopup>());
    game.popups->ClosePopup<LevelUpPopup>();   // the shown one and the next
    EXPECT_FALSE(game.popups->PopupActive());
    EXPECT_EQ(game.popups->ActivePopupTag(), "");
    game.popups->ClosePopup<LevelUpPopup>();
}

struct Counter : Component {};
COMPONENT(Counter);

TEST(Numbers, BalancesCountInTenStepsOrByOnes) {
    static constexpr struct {
        int from, to, first, steps;
    } cases[] = {{1000, 1100, 1010, 10}, {1000, 1003, 1001, 3}, {1100, 1000, 1090, 10},
                 {1005, 1000, 1004, 5},  {0, 25, 2, 13},        {7, 7, 7, 0}};
    for (const auto& row : cases) {
        Interface interface { "." };
        World world;
        Object* object = makeObject("Balance");
        auto* label = object->add<Label>();
        label->text = std::to_string(row.from);
        object->add<Counter>()->startTask(countTo(label, row.to));
        EXPECT_EQ(label->text, std::to_string(row.first));
        std::string before;
        int steps = row.steps > 0;
        for (int frame = 0; frame < 120; ++frame) {
            before = label->text;
            world.step();
            steps += label->text != before;
        }
        EXPECT_EQ(label->text, std::to_string(row.to));
        EXPECT_EQ(steps, row.steps);
    }
}

TEST(DailyWord, LettersMatchByWhatTheyAre) {
    EXPECT_EQ((DailyWord{"HOLI", "OH"}.lit()), (std::vector{true, true, false, false}));
    EXPECT_EQ((DailyWord{"ABBA", "AB"}.lit()), (std::vector{true, true, false, false}));
}

TEST(Revive, TheLastRowHoldsForAllLaterOnesAndNoTableIsFree) {
    using eRewardType = PowerUpDataManager::eRewardType;
    World world;
    ReviveConfigData config;
    EXPECT_EQ(config.GetRequieredTokens(0), 0);
    fromJson(R"({"reviveDataList": [
        {"TokensReq": 1, "reviveByAd": true}, {"TokensReq": 2, "reviveByAd": true, "isBonusRewad": true, "eRwards": [2]},
        {"TokensReq": 4, "isBonusRewad": true, "eRwards": [2]}]})",
             config.data);
    EXPECT_EQ(config.GetRequieredTokens(0), 1);
    EXPECT_EQ(config.GetRequieredTokens(7), 4);
    EXPECT_EQ(config.GetReward(0), eRewardType::NONE);
    EXPECT_EQ(config.GetReward(1), eRewardType::SHIELD);
    EXPECT_EQ(config.GetReward(2), eRewardType::NONE);   // no video, no bonus
}

TEST(Revive, TokensBringTheHeroBackAndTooFewLeadBackToTheOffer) {
    Ride ride;
    ride.wait(3);
    const auto crash = [&] {
        ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
        ride.wait(5);
        ASSERT_TRUE(PopupManager::GetInstance()->GetPopupActive<RevivePanel>());
    };
    ride.data->reviveCount = 1;
    ride.game->ReviveTimer = 60;
    crash();
    RevivePanel::instance->OnButton_Revive();
    ride.wait(0.1);
    EXPECT_TRUE(ride.game->gameActive);
    EXPECT_EQ(ride.data->GetReviveCount(), 0);

    crash();
    RevivePanel::instance->OnButton_Revive();
    ride.wait(0.1);
    EXPECT_EQ(PopupManager::GetInstance()->ActivePopupTag(), "InsufficientPopup");
    PopupManager::GetInstance()->GetPopup<InsufficientCurrencyPopup>()->HideScreen();
    ride.wait(5);
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<RevivePanel>());
    ride.game->ClearReviveTimer();
    ride.wait(0.5);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::EndGame);
    EXPECT_TRUE(EndGamePanel::instance->object->isActiveInScene());
}

TEST(Results, ARideCountsOnceHoweverOftenTheyAreShown) {
    Ride ride;
    ride.wait(3);
    GUIManager& gui = *GUIManager::instance;
    ride.data->SetNumOfMysteryBoxCollected(2);
    ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
    ride.wait(1);
    ASSERT_EQ(gui.guiState, GUIState::TimerMysteryBox);   // what he has found comes first
    MysteryBox::instance->OnButton_Back();
    ride.wait(1);
    ASSERT_EQ(gui.guiState, GUIState::EndGame);
    const int distance = ride.data->GetTotalDistanceCovered(), coins = ride.data->GetTotalCoins();
    EXPECT_GT(distance, 0);
    EndGamePanel::instance->OnButton_Store();
    ride.wait(0.5);
    gui.panel(GUIState::Store)->send("OnClick");   // back
    ride.wait(0.5);
    EXPECT_EQ(gui.guiState, GUIState::EndGame);
    EXPECT_TRUE(gui.panel(GUIState::EndGame)->isActive());
    EXPECT_EQ(ride.data->GetTotalDistanceCovered(), distance);
    EXPECT_EQ(ride.data->GetTotalCoins(), coins);
    EXPECT_EQ(ride.data->GetNumOfMysteryBoxCollected(), 2);   // the store takes no boxes away
}

// The first closed the offer to go on, and Play stands where that button was.
TEST(Results, ASecondTapComesTooEarly) {
    Ride ride;
    ride.game->gameOver_2(GameOverType::Wall);
    ride.wait(2);
    const int rides = GameManager::TotalGamesPlayed;
    const auto tapPlay = [&] { ride.interface.touches.tap({360, 160}), ride.wait(0.1); };
    GUIManager::instance->open(nullptr);
    GUIManager::instance->showGUI(GUIState::EndGame);
    tapPlay();
    EXPECT_EQ(GameManager::TotalGamesPlayed, rides);
    ride.wait(0.3);
    tapPlay();
    EXPECT_EQ(GameManager::TotalGamesPlayed, rides + 1);
}

TEST(Boosters, AreBoughtAndUsedAtOnce) {
    Ride ride;
    ride.wait(3);
    const PopupManager& popups = *PopupManager::GetInstance();
    const int price = SpecialPowerUpManager::instance->specialPowerUpData.data.headStartPrice;
    ride.data->adjustTotalCoins(price - 1 - ride.data->GetTotalCoins(), "Test");
    InGameRightPanel::instance->OnButton_Headstart();
    ASSERT_TRUE(popups.GetPopupActive<HeadStartPopup>());
    popups.GetPopup<HeadStartPopup>()->BuyBtn();
    EXPECT_EQ(StoreScreens::instance->iInsufficientBy, 1);
    EXPECT_EQ(ride.data->GetTotalCoins(), price - 1);
    popups.GetPopup<InsufficientCurrencyPopup>()->HideScreen();
    ASSERT_TRUE(popups.GetPopupActive<HeadStartPopup>());

    ride.data->adjustTotalCoins(1, "Test");
    popups.GetPopup<HeadStartPopup>()->BuyBtn();
    EXPECT_FALSE(popups.PopupActive());
    EXPECT_FALSE(ride.game->gamePaused);
    EXPECT_EQ(ride.data->GetTotalCoins(), 0);
    EXPECT_EQ(ride.data->GetHeadStartCount(), 0);
    EXPECT_EQ(PowerUpManager::instance->activeSpecialPowerUp, SpecialPowerUpTypes::HeadStart);
}

TEST(Boosters, AreOfferedToWhoHasOrCanPayThem) {
    static constexpr struct { int coins, rockets; bool rocket, megaRocket; } cases[] = {
        {0, 0, false, false}, {0, 3, true, false}, {600, 0, true, false}, {5000, 1, true, true}};
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    for (const auto& row : cases) {
        ride.data->totalCoins = row.coins;
        ride.data->headStartCount = row.rockets;
        gui.ShowStartupPowerUp();
        EXPECT_EQ(gui.inGameRightPanel_HeadStart->isActive(), row.rocket);
        EXPECT_EQ(gui.inGameRightPanel_MegaHeadStart->isActive(), row.megaRocket);
    }
}

// Hears what buttons of a layout send.
struct RowOfButtons : Component {
    int heard = -1;
    MESSAGE(choose)(int number) { heard = number; }
};
COMPONENT(RowOfButtons);

TEST(LayoutHelpers, ButtonsSendTheirNumberAndGrowWhatTheyBelongTo) {
    Interface interface { "." };
    World world;
    world.addScene("Row", R"([{"name": "Row", "RowOfButtons": {}, "children": [{"name": "Button",
        "PanelInputButton_me": {"inputTarget": "Row", "inputFunction": "choose", "buttonId": 7},
        "PanelInputButtonScale": {"scaleTarget": "Row", "dragCancel": true}}]}])");
    world.loadScene("Row");
    Object &row = *world.find("Row"), &button = *world.find("Button");
    button.send("OnClick");
    EXPECT_EQ(row.get<RowOfButtons>()->heard, 7);
    const auto scaleAfter = [&](int frames) {
        for (; frames > 0; --frames) world.step();
        return row.localScale().x;
    };
    button.send("OnPress", true);
    EXPECT_FLOAT_EQ(scaleAfter(20), 1.1f);
    button.get<PanelInputButtonScale>()->OnDrag({});
    EXPECT_FLOAT_EQ(scaleAfter(20), 1);
}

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

TEST(Town, TheNextRivalIsTheWeakestStillAhead) {
    Ride ride;
    const auto town = NoLoginLeaderboardManager::Instance();
    fromJson(R"([{"name": "A", "score": 5000}, {"name": "B", "score": 3000}, {"name": "C", "score": 1000}])",
             town->bots);
    static constexpr struct {
        int best, stored, score, next;
    } cases[] = {{0, 0, 1, 2},       {0, 0, 1000, 1}, {0, 0, 5000, -1}, {4000, 1, 1, 1},
                 {4000, 1, 3000, 0}, {4000, 9, 1, 2}, {6000, 1, 1, -1}};
    for (const auto& row : cases) {
        ride.data->setHighScore(row.best);
        ride.data->SetBeatTotalNoLoginFriendsCount(row.stored);
        ride.data->addToScore(float(row.score - ride.data->getScore(false)));
        EXPECT_EQ(town->GetNextFriend(), row.next) << row.best << " " << row.score;
    }
    ride.data->setHighScore(4000);
    const auto board = town->aroundPlayer(3);
    ASSERT_EQ(board.size(), 3u);
    EXPECT_TRUE(board[1].isPlayer);
    EXPECT_EQ(board[1].rank, 2);
}

TEST(Sounds, CrashesAndButtonsAreHeardAndNothingThatWasOffComesBack) {
    Ride ride;
    AudioManager& audio = *AudioManager::instance;
    const auto hears = [&](SoundEffects effect) {
        const Sound& clip = audio.effects.at(std::string(nameOf(effect))).front();
        return std::ranges::any_of(audio.soundEffectsAudio,
                                   [&](const auto& player) { return player->isPlaying() && player->sound == clip; });
    };
    audio.PauseMusic();
    for (int coin = 0; coin < 5; ++coin) audio.playSoundEffect(SoundEffects::NanCollected);
    audio.playSoundEffect(SoundEffects::TruckCrash);
    EXPECT_TRUE(hears(SoundEffects::TruckCrash));
    EXPECT_TRUE(hears(SoundEffects::NanCollected));

    audio.PauseMusic();
    GUIManager::instance->message("NoVideoAvail");
    const auto step = [&] { ride.interface.step(World::frameLength), ride.world.step(); };
    step();
    ASSERT_TRUE(ride.interface.perform("tap Ok"));
    step(), step();
    EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
    EXPECT_EQ(audio.soundEffectsAudio[0]->sound, audio.effects.at("ButtonPress").front());

    audio.playloopableSoundEffects(true, SoundEffects::Rocket_Expulsion);
    audio.playBackgroundMusic(false, audio.backgroundMusic_InGame, 1);
    audio.onAppPause(true);
    EXPECT_FALSE(audio.soundEffectsLoopAudio->isPlaying());
    audio.onAppPause(false);
    EXPECT_TRUE(audio.soundEffectsLoopAudio->isPlaying());
    EXPECT_FALSE(audio.backgroundAudio->isPlaying());

    GUIManager::instance->panel(GUIState::Settings)->get<SettingsEventReceiver>()->SetSFXSelection(false);
    EXPECT_FALSE(audio.soundEffectsLoopAudio->isPlaying());
}

TEST(Sounds, TheMusicBreaksOffWithHisRideAndIsSilentWhenItIsOff) {
    Ride ride;
    GameManager& game = *GameManager::instance;
    AudioManager& audio = *AudioManager::instance;
    const Sound first = audio.backgroundMusic_InGame;
    const auto heard = [&] { return audio.backgroundAudio->isPlaying() ? audio.backgroundAudio->sound.name() : ""; };
    EXPECT_EQ(heard(), first.name());

    game.gameOver(GameOverType::Wall, true, nullptr, true);
    ride.wait(0.1);
    EXPECT_EQ(heard(), "");
    ride.wait(4);
    ASSERT_TRUE(game.isReviveActive);
    EXPECT_EQ(heard(), audio.Pause.name());
    game.ActivateRevive(true);
    ride.wait(0.1);
    EXPECT_EQ(heard(), first.name());

    for (const bool on : {true, false}) {
        DataManager::instance->setMusicState(on);
        game.gameOver(GameOverType::Wall, true, nullptr, true);
        ride.wait(0.1);
        game.gameOver_2(GameOverType::Wall);
        ride.wait(0.1);
        EXPECT_EQ(heard(), on ? audio.backgroundMusic_Menu.name() : "");
        game.restartGame(true);
        ride.wait(0.1);
        EXPECT_EQ(heard(), on ? audio.backgroundMusic_InGame.name() : "");
        EXPECT_NE(heard(), first.name());   // the other piece
    }
}

// Screens of which only one may be there, and none while he rides.
std::string screensShown(World& world) {
    std::string shown;
    for (const char* root : {"Screens", "Hud"})
        for (const Object* panel : world.find(root)->children())
            if (panel->isActive() && panel->name() != "Countdown" && panel->name() != "Reward" && panel->name().find("Run") != 0 &&
                panel->name() != "FlyingCoins")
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
    double now = 0;
    Interface interface { "." };
    World world({.clocks = {.real = [&] { return now; }}, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }});
    settings().set("tutorial", 0);   // the first lesson is over
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    world.loadScene("Main");
    Random random(7);
    for (int touch = 0; touch < 10000; ++touch) {
        if (touch % 20 == 0) {
            app().online = random.range(0, 5) > 0;
            const char* const ends[] = {"watched", "watched", "closed", "failed", "none"};
            for (const char* network : {"first video network", "second video network"})
                Phone::current().facts.set(network, ends[random.range(0, 5)]);
        }
        if (random.range(0, 12) == 0)
            interface.back();
        else
            interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        for (int frame = 0; frame < 20; ++frame)
            now += World::frameLength, interface.step(World::frameLength), world.step();
        const std::string shown = screensShown(world);
        const GameManager& game = *GameManager::instance;
        EXPECT_LE(std::ranges::count(shown, ' '), game.gameActive && !game.gamePaused ? 0 : 1) << shown;
        ASSERT_FALSE(HasFailure()) << "touch " << touch;
    }
    EXPECT_GT(GameManager::TotalGamesPlayed, 10);
}
