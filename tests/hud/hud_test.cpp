// Popups wait for their turn, balances count up, and what is offered in a ride is had when it is tapped.
#include "ads/AdMediationManager.h"
#include "ads/AdMonetizationVariables.h"
#include "ads/FreePowerUpPopUp.h"
#include "ads/VideoRewards.h"
#include "base/ReviveConfigData.h"
#include "boss/AIBrain.h"
#include "heroes/SpecialPowerUpManager.h"
#include "hud/EndGamePanel.h"
#include "hud/InGameRightPanel.h"
#include "hud/PausePanel.h"
#include "hud/RevivePanel.h"
#include "intro/NarrativeManager.h"
#include "missions/MissionPopUps.h"
#include "phone/Phone.h"
#include "rewards/DailyWord.h"
#include "rewards/MysteryBox.h"
#include "rewards/RewardPopUps.h"
#include "rewards/RewardScreens.h"
#include "run/ChaseController.h"
#include "run/PowerUpManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "sound/mixer.h"
#include "spare/LayoutPieces.h"
#include "stage/model.h"
#include "store/CoinPacks.h"
#include "store/HeadStartPopup.h"
#include "store/InsufficientCurrencyPopup.h"
#include "store/StoreScreens.h"
#include "tests/Ride.h"
#include "ui/CoinFlight.h"
#include "ui/CountUp.h"
#include "ui/GUIManager.h"
#include "ui/HUDPanel.h"
#include "ui/MessagePopUps.h"
#include "ui/TooEarly.h"
#include "widgets/widgets.h"

// A note of priority 5, and offers of several priorities that may push it aside.
struct Popups {
    World world;
    PopupManager* popups = nullptr;

    Popups() {
        world.addScene("Popups", R"([{"name": "Popups"}, {"name": "Manager", "PopupManager": {}}])");
        world.addTemplate("popups/PopUp-LevelUp",
                          R"({"LevelUpPopup": {"priorityOrder": 5, "forceOrderbyPriority": false}})");
        world.addTemplate("popups/PopUp-WelcomeBack", R"({"WelcomeBackPopUp": {"priorityOrder": 4}})");
        world.addTemplate("popups/PopUp-PleaseWait", R"({"PopUpPleaseWait": {"priorityOrder": 5}})");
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
    EXPECT_EQ((DailyWord{"NINA", "NN"}.lit()), (std::vector{true, false, true, false}));
}

TEST(DailyWord, ALetterThatIsFoundInTheMomentOfAPauseIsShownThere) {
    Ride ride;
    ride.game->pauseGame(true, true, false);
    ASSERT_TRUE(CollectLetters(missingLetter()));
    const std::string& found = GUIManager::instance->panel(GUIState::Pause)->get<PausePanel>()->m_ProgressText->text;
    EXPECT_TRUE(found.starts_with("1/")) << found;
}

// Neither those of the road nor the one that the whole word brings a little later.
TEST(Pause, NoNoticeLiesOverIt) {
    Ride ride;
    ride.game->godMode = true;
    while (const char letter = missingLetter()) CollectLetters(letter);
    RewardScreens::instance->ShowDailyChallengeNotification();
    ride.wait(1);
    ride.game->pauseGame(true, true, false);
    RewardScreens::instance->ShowDailyChallengeNotification();   // of a letter that he has just touched
    for (int i = 0; i < 4; ++i) {
        EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
        ride.wait(1);
    }
    ride.game->pauseGame(false, true, false);
    ride.wait(0.1);
    EXPECT_TRUE(PopupManager::GetInstance()->PopupActive());
}

TEST(Pause, ItsCountBreaksOffWithItOrIsHeardToTheEnd) {
    Mixer lengths{"assets/sounds"};
    Ride ride;
    const AudioManager& audio = *AudioManager::instance;
    const auto isCounted = [&] {
        return std::ranges::any_of(audio.soundEffectsAudio, [&](const auto& player) {
            return player->isPlaying() && player->sound == audio.effects.at("CountDown").front();
        });
    };
    for (const bool breaksOff : {true, false}) {
        ride.game->pauseGame(true, true, false);
        ride.game->pauseGame(false, true, true);
        ride.wait(1);
        EXPECT_TRUE(isCounted());
        breaksOff ? ride.game->pauseGame(true, true, false) : ride.wait(2.1);
        EXPECT_EQ(ride.game->gamePaused, breaksOff);
        EXPECT_NE(isCounted(), breaksOff);
    }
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
    const SlotPosition lane = ride.hero().currentSlotPosition;
    ride.interface.perform("right"), ride.wait(0.1);   // he obeys at once
    EXPECT_NE(ride.hero().currentSlotPosition, lane);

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

TEST(Revive, WaitsWhileHeReadsThatThereIsNoVideo) {
    Ride ride;
    ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
    while (!ride.game->isReviveActive) ride.wait(0.1);
    RevivePanel::instance->OnButton_WatchVideo();
    ride.wait(10);
    EXPECT_TRUE(ride.game->isReviveActive);
    ride.interface.perform("tap Ok");
    ride.wait(10);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::EndGame);
}

// Such as a late answer from the network.
TEST(Revive, RunsOutAboveAnOlderMessage) {
    Ride ride;
    GUIManager::instance->message("FacebookRewardsClaimed");
    ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
    ride.wait(20);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::EndGame);
}

// Falling, asked whether he rides on, or with the results before him: the ride is over. Before his crash it isn't.
TEST(Revive, WhoClosesTheGameInsteadHasHisRideBookedOnce) {
    for (const double moment : {-1., 0., 2., 20.}) {
        const bool crashes = moment >= 0;
        Ride ride;
        const int before = ride.data->GetTotalCoins();
        ride.data->addToCoins(7);
        if (crashes) ride.game->gameOver(GameOverType::Wall, false, nullptr, true), ride.wait(moment);
        ride.world.quit();
        EXPECT_EQ(ride.data->GetTotalCoins(), before + (crashes ? ride.data->levelCoins : 0)) << moment;
        EXPECT_EQ(ride.data->getPlayCount(), crashes) << moment;
        EXPECT_EQ(ride.data->getHighScore() > 0, crashes) << moment;
    }
    WholeGame menu;   // here is none to book
    menu.open();
    menu.world.quit();
    EXPECT_EQ(DataManager::instance->getPlayCount(), 0);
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
    EXPECT_TRUE(ride.interface.coversGame());   // else the hidden town costs more than the ride did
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
    ride.interface.back();   // the key, too
    tapPlay();
    EXPECT_EQ(GameManager::TotalGamesPlayed, rides);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::EndGame);
    ride.wait(0.3);
    ride.interface.touches.tap({360, 160}), ride.step();
    GUIManager::instance->message("UI_New_Rider");   // while he presses
    ride.wait(0.1);
    EXPECT_EQ(GameManager::TotalGamesPlayed, rides);
    EXPECT_TRUE(PopupManager::GetInstance()->PopupActive());
    PopupManager::GetInstance()->DeactivatePopup();
    ride.wait(0.3);
    tapPlay();
    EXPECT_EQ(GameManager::TotalGamesPlayed, rides + 1);
}

// Whoever still presses when the offer to go on runs out means the offer. Whoever has closed it knows what comes.
TEST(Results, AreSeenWhenTheyComeByThemselves) {
    for (const bool closes : {false, true}) {
        Ride ride;
        ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
        ride.wait(2.5);
        if (closes) ride.interface.back();
        while (GUIManager::instance->guiState != GUIState::EndGame) ride.step();
        TooEarly::guard();   // as when something else opens
        ride.wait(0.5);
        ride.interface.enter();
        ride.wait(0.1);
        EXPECT_EQ(ride.game->gameActive, closes);
    }
}

TEST(Results, TheScoreStaysWhileTheNextRideBegins) {
    Ride ride;
    ride.wait(3);
    ride.game->gameOver_2(GameOverType::Wall);
    ride.wait(2);
    const auto score = GUIManager::instance->panel(GUIState::EndGame)->getInChildren<ScoreAnimation>();
    score->setEnabled(false), score->setEnabled(true);   // it counts
    ride.wait(0.5);
    const int seen = std::stoi(score->get<Label>()->text);
    EXPECT_GT(seen, 0);
    ride.data->reset();
    ride.wait(0.2);
    EXPECT_GE(std::stoi(score->get<Label>()->text), seen);
}

TEST(Results, NobodyRidesOffBehindTheMenu) {
    Ride ride;
    ride.game->gameOver_2(GameOverType::Wall);
    ride.wait(2);
    ride.interface.perform("tap Results/Bottom/Home");
    ride.wait(0.1);
    EXPECT_FALSE(GUIManager::instance->panel(GUIState::EndGame)->isActive());
    ride.interface.perform("tap 360 160");   // where Play was
    ride.wait(0.6);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::MainMenu);
    EXPECT_FALSE(ride.game->gameActive);
    ride.interface.enter();   // the menu has just come, and hears him
    ride.wait(3);
    EXPECT_TRUE(ride.game->gameActive);
}

// The figures behind the menu make way for those who ride.
TEST(MainMenu, HandsOverToTheRideWithEverybodyThereOnce) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    ride.game->PlayGame();
    const NarrativeProfile& figures = NarrativeManager::instance->GetActiveProfile();
    while (!figures.opponent->isActiveInScene()) ride.step();
    for (int frame = 0; frame < 180; ++frame, ride.step()) {
        EXPECT_NE(figures.opponent->isActiveInScene(), ride.game->enemy->internalMesh->isActiveInScene()) << frame;
        EXPECT_NE(figures.player->isActiveInScene(), ride.hero().internalMeshObject->isActiveInScene()) << frame;
    }
    EXPECT_TRUE(ride.game->gameActive);
}

// However long the way from the menu to the road takes.
TEST(MainMenu, TheNeighbourIsSeenWhenARideBegins) {
    WholeGame game;
    game.open(), game.ride(), game.wait(2);
    const Vector3 hero = PlayerController::instance->object->position();
    EXPECT_LT(hero.z - ChaseController::instance->object->position().z, 2);
}

// The yard hides them. If they came back behind him, their shade would jump onto the road before him.
TEST(MainMenu, TheFirstHousesComeBackWhereTheyAreLaidNext) {
    WholeGame game;
    game.open();
    const auto hidden = [] {
        const auto models = InfiniteObjectGenerator::instance->object->getAllInChildren<Model>();
        return std::ranges::count_if(models, [](const Model* model) { return !model->isEnabled(); });
    };
    game.ride();
    EXPECT_GT(hidden(), 0);
    GameManager::instance->restartGame(true);
    EXPECT_EQ(hidden(), 0);
}

TEST(MainMenu, OnlyALaterTapHurriesHimOutOfTheYard) {
    WholeGame game;
    game.open();
    game.interface.perform("tap Play"), game.wait(0.15);
    game.interface.perform("tap 360 160"), game.wait(0.85);   // the second half of a double tap
    EXPECT_FALSE(GameManager::instance->gameActive);
    game.interface.perform("tap 360 160"), game.wait(0.5);
    EXPECT_TRUE(GameManager::instance->gameActive);
}

TEST(Results, CoinsFlyNoFurtherThanTheirPage) {
    for (const auto leave : {&EndGamePanel::OnButton_Play, &EndGamePanel::OnButton_Store}) {
        Ride ride;
        ride.data->levelCoins = 300;
        ride.game->gameOver_2(GameOverType::Wall);
        ride.wait(1.3);
        const auto flying = [] { return findObject("Gifts/Flight")->children().size(); };
        EXPECT_GT(flying(), 1u);
        (EndGamePanel::instance.get()->*leave)();
        ride.step();
        EXPECT_EQ(flying(), 0u);
        ride.wait(0.1);
        EXPECT_EQ(CoinFlight::heldBack(Money::Coins), 0);
    }
}

// The coins of the ride still fly there when a video doubles them.
TEST(Results, TheBalanceIsTrueWhateverComesMeanwhile) {
    Ride ride;
    ride.data->levelCoins = 300;
    ride.game->gameOver_2(GameOverType::Wall);
    ride.wait(0.5);
    VideoRewards::instance->OnIronSourceVideoGratified(AdMonetizationVariables::COIN_MULTIPLIER, true);
    ride.wait(5);
    EXPECT_EQ(EndGamePanel::instance->get<HUDPanel>()->_coinlabel->text, std::to_string(ride.data->GetTotalCoins()));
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

// The ride waits meanwhile. Whoever taps twice would miss the words; once he rides on, each touch counts.
TEST(Boosters, ASecondTapComesTooEarlyUntilHeRidesOn) {
    Ride ride;
    ride.wait(3);
    ride.data->reviveCount = 100;
    InGameRightPanel::instance->OnButton_MegaHeadstart();
    PopupManager& popups = *PopupManager::GetInstance();
    popups.GetPopup<HeadStartPopup>()->BuyBtn();
    ride.wait(0.5);
    CoinPacks::sell(CoinPack::Pouch);
    ride.wait(0.2);
    ride.interface.back();
    EXPECT_TRUE(popups.GetPopup<FullyUpgradePopUp>());
    ride.wait(0.2);
    ride.interface.back();
    EXPECT_FALSE(popups.GetPopup<FullyUpgradePopUp>());
    popups.GetPopup<HeadStartPopup>()->CloseBtn();
    ride.step();
    ride.interface.back();
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::Pause);
}

TEST(Boosters, AreOfferedToWhoHasOrCanPayThem) {
    static constexpr struct {
        int coins, rockets;
        bool rocket, megaRocket;
    } cases[] = {{0, 0, false, false}, {0, 3, true, false}, {600, 0, true, false}, {5000, 1, true, true}};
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

// While the ride still begins, and later.
TEST(Stock, ThatHeGetsInAPauseIsThereWhenHeRidesOn) {
    Ride ride;
    ride.game->godMode = true;
    InGameRightPanel& column = *InGameRightPanel::instance;
    const auto shop = [&] {
        ride.game->pauseGame(true, true, false);
        ride.wait(0.5);
        ride.data->headStartCount += 2, ride.data->hoverBoardCount += 3;
        ride.game->pauseGame(false, true, true);
        ride.wait(0.1);
    };
    GUIManager::instance->ShowStartupPowerUp();
    shop();
    EXPECT_EQ(column.headStartCount->text, "2");
    EXPECT_FALSE(column.hoverBoardButton->isActive());
    ride.wait(12);
    for (const char* count : {"6", "9"}) {
        shop();
        EXPECT_TRUE(column.hoverBoardButton->isActive());
        EXPECT_EQ(column.hoverBoardCount->text, count);
        EXPECT_FALSE(GUIManager::instance->inGameRightPanel_HeadStart->isActive());
    }
    ride.wait(4);
    column.ActivateHoverBoard();   // its button stays while he rides on one
    shop();
    EXPECT_EQ(column.hoverBoardCount->text, "11");
}

TEST(Stock, IsHiddenByACrashInTheVeryFrameOfAPause) {
    Ride ride;
    ride.data->shieldCount = 1;
    ride.game->isgamepaused = true;
    InGameRightPanel::instance->enablePowerUps();
    ASSERT_TRUE(InGameRightPanel::instance->shieldbtn->isActive());
    ride.game->pauseGame(true, true, false);
    ride.game->gameOver(GameOverType::Wall, false, nullptr, true);
    EXPECT_FALSE(InGameRightPanel::instance->shieldbtn->isActive());
}

// In a ride that begins with a gift for a video, too: there the boosters aren't offered.
TEST(Stock, IsThereAfterAPauseWhateverTheRideBeganWith) {
    Ride ride;
    app().online = true;
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    Phone::current().facts.set("first video network", "watched");
    GameManager::TotalGamesPlayed = 2;
    ride.game->restartGame(true);
    ride.game->godMode = true;
    ride.wait(4);
    ASSERT_TRUE(PopupManager::GetInstance()->GetPopup<FreePowerUpPopUp>());
    FreePowerUpPopUp::m_PowerUp = FreePowerUpPopUp::CurrentPowerUp::MAGNET;
    FreePowerUpPopUp::grant();
    ride.wait(30);
    ride.game->pauseGame(true, true, false);
    ride.data->hoverBoardCount = 3;
    ride.game->pauseGame(false, true, false);
    EXPECT_TRUE(InGameRightPanel::instance->hoverBoardButton->isActive());
}

TEST(HoverBoard, CanBeUsedAgainWhenNewOnesWereBought) {
    Ride ride;
    InGameRightPanel& column = *InGameRightPanel::instance;
    const auto tap = [&] { ride.interface.perform("tap Stock/Board"), ride.wait(0.2); };
    ride.game->godMode = true;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);   // nor power-ups
    for (int bought = 0; bought < 2; ++bought) {
        ride.data->hoverBoardCount = 1;
        column.enablePowerUps();
        tap();
        EXPECT_EQ(PowerUpManager::instance->activeSpecialPowerUp, SpecialPowerUpTypes::HoverBoard);
        ride.wait(40);
        EXPECT_FALSE(column.hoverBoardButton->isActive());
    }
}

TEST(HoverBoard, LastsItsTimeUnlessAHeadStartTakesItsPlace) {
    Ride ride;
    ride.game->godMode = true;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);   // nobody has touched its button
    ride.wait(11);
    EXPECT_EQ(ride.powerUps->activeSpecialPowerUp, SpecialPowerUpTypes::HoverBoard);
    ride.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HeadStart);
    ride.wait(5);
    EXPECT_EQ(ride.powerUps->activeSpecialPowerUp, SpecialPowerUpTypes::HeadStart);
}

TEST(HoverBoard, RestsNoLongerThanTheRide) {
    Ride ride;
    ride.game->godMode = true;
    ride.data->hoverBoardCount = 3;
    for (int rides = 0; rides < 2; ++rides) {
        InGameRightPanel::instance->enablePowerUps();
        ride.interface.perform("tap Stock/Board"), ride.wait(0.2);
        EXPECT_EQ(PowerUpManager::instance->activeSpecialPowerUp, SpecialPowerUpTypes::HoverBoard);
        ride.game->breakHoverBoard();
        ride.wait(0.2);
        ride.game->restartGame(true);
        ride.wait(0.2);
    }
}

// Hears what buttons of a layout send.
struct RowOfButtons : Component {
    int heard = -1;
    MESSAGE(choose)(int number) { heard = number; }
};
COMPONENT(RowOfButtons);

TEST(LayoutPieces, ButtonsSendTheirNumberAndGrowWhatTheyBelongTo) {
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

TEST(Town, TheNextRivalIsTheWeakestStillAhead) {
    Ride ride;
    const auto town = NoLoginLeaderboardManager::Instance();
    fromJson(R"([{"name": "A", "score": 5000}, {"name": "B", "score": 3000}, {"name": "C", "score": 1000}])",
             town->bots);
    static constexpr struct {
        int best, score, next;
    } cases[] = {{0, 1, 2}, {0, 1000, 1}, {0, 5000, -1}, {4000, 1, 2}, {4000, 3000, 0}, {6000, 1, -1}};
    for (const auto& row : cases) {
        ride.data->setHighScore(row.best);
        ride.data->addToScore(float(row.score - ride.data->getScore(false)));
        EXPECT_EQ(town->GetNextFriend(), row.next) << row.best << " " << row.score;
    }
    ride.data->setHighScore(4000);
    const auto board = town->aroundPlayer(3);
    ASSERT_EQ(board.size(), 3u);
    EXPECT_TRUE(board[1].isPlayer);
    EXPECT_EQ(board[1].rank, 2);
}
