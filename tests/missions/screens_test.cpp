// What a ride counts, and the way from its end over the level-up to the results.
#include "missions/MissionCompletePanel.h"
#include "missions/MissionManager.h"
#include "tests/Ride.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/PopupManager.h"

namespace {

struct Screens : Ride {
    GUIManager& gui = *GUIManager::instance;
    MissionManager& missions = *MissionManager::instance;

    void completeSet() {
        for (int slot = 0; slot < 3; ++slot) missions.MissionComplete(missions.activeMissions()[std::size_t(slot)]);
    }
    bool tap(const char* name) {
        const bool touched = interface.perform(std::string("tap ") + name);
        wait(0.5);
        return touched;
    }
};

}   // namespace

TEST(MissionTriggers, CountWhatHeSlidesUnderAndWhatDrivesPastHim) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const Vector3 hero = ride.hero().object->position();
    const auto place = [&](const char* name, float x, float z) {
        clone(templateNamed(name), ride.road()->object)->setPosition({hero.x + x, -0.8f, hero.z + z});
    };
    place("obstacles/pipe", 0, 9);
    place("obstacles/pipe", 2.2f, 9);   // in another lane
    place("obstacles/taxi", 2.2f, 25);
    place("obstacles/toll_bar", 0, 33);
    place("obstacles/toll_bar", 0, 53);
    ride.wait(0.35);
    ride.hero().slide();
    ride.wait(1.7);
    EXPECT_EQ(ride.data->GetSlidePipeCount(), 1);
    ride.hero().jump(false);   // over the first bar
    ride.wait(1.4);
    EXPECT_EQ(ride.data->GetSlidePipeCount(), 1);
    ride.hero().slide();   // under the second
    ride.wait(1);
    EXPECT_EQ(ride.data->GetSlidePipeCount(), 2);
    EXPECT_EQ(ride.data->GetTaxiJumpCount(), 1);
}

// He picks each of them up, on his hover board, too.
TEST(Missions, CountTheBoxesHeFindsAndTheMetresWithoutPowerUps) {
    Screens game;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const auto pickUp = [&](const char* thing) {
        const float metres = game.data->CumulativeDistanceMovedForMission_NoPowerUps;
        clone(templateNamed(std::string("pickups/") + thing))->setPosition(game.hero().object->position() + up);
        game.wait(0.5);
        return game.data->CumulativeDistanceMovedForMission_NoPowerUps > metres;
    };
    for (const char* thing : {"Revive", "CharacterToken", "MysteryBox", "MileStone", "Matki"})
        EXPECT_TRUE(pickUp(thing)) << thing;
    EXPECT_FALSE(pickUp("CoinMagnet"));
    game.wait(1);
    EXPECT_EQ(game.data->GetCumulativeDistanceMovedForMission_NoPowerUps(), 0);
    game.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);
    EXPECT_FALSE(pickUp("MysteryBox"));
    EXPECT_EQ(game.data->GetTimerMysteryBoxOpenCount(), 3);
}

TEST(Missions, CountPointsAsTheRoadDoesAndMetresAsTheyAre) {
    Ride ride;
    DataManager& data = *ride.data;
    ride.game->restartGame(true);
    data.SetProgressionLevel(2);
    ride.game->godMode = true;
    ride.game->activatePowerUp(PowerUpTypes::ScoreBooster, true);
    ride.wait(5);
    ride.game->activatePowerUp(PowerUpTypes::JetPack, true);
    ride.wait(20);
    EXPECT_GT(data.GetRunDistance(), 300);
    EXPECT_NEAR(data.cumulativeDistanceForMission * 3, data.getScore(false), 3);
    EXPECT_NEAR(data.totalMovedDistanceForMission * 6, data.getScore(false), 3);
    EXPECT_NEAR(data.totalMovedDistanceForMission, data.GetRunDistance(), 1);
}

TEST(Laps, AreSixKilometresAtAnyLevelAndToldOnce) {
    Screens game;
    game.game->godMode = true;
    game.data->SetProgressionLevel(39);
    game.data->RunDistance_Pref = 2 * 6000 - game.data->GetRunDistance() - 30;
    game.data->SetLapcount(1);
    game.wait(1);
    EXPECT_EQ(game.data->GetLapCountForMission(), 0);
    game.wait(2);
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<PopUpMissionNotification>());
    game.wait(20);
    EXPECT_EQ(game.data->GetLapCountForMission(), 1);
    EXPECT_EQ(game.data->GetLapcount(), 2);
}

TEST(Laps, AreToldOnceHoweverOftenHeTapsTheirMeter) {
    Screens game;
    game.game->godMode = true;
    game.data->RunDistance_Pref = 6000 - 150;
    game.wait(0.1);
    for (int taps = 0; taps < 4; ++taps) EXPECT_TRUE(game.tap("Laps"));
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<PopUpMissionNotification>());
    game.wait(4);
    EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
}

// Other banners make way, and come back later.
TEST(Missions, AreToldAtOnceWhenTheyEndInARide) {
    Screens game;
    PopupManager& popups = *PopupManager::GetInstance();
    popups.ActivatePopUp<PopUpBase>(Popup::CharacterTokenNotification);
    game.wait(0.5);
    for (std::size_t slot = 0; slot < 2; ++slot) {
        Mission& mission = game.missions.activeMissions()[slot];
        game.missions.MissionComplete(mission);
        game.wait(0.5);
        const auto notice = popups.GetPopup<PopUpMissionNotification>();
        ASSERT_TRUE(notice && popups.GetPopupActive<PopUpMissionNotification>());
        EXPECT_EQ(notice->missionNotificationText->text, mission.MissionDes_NonConcatinate);
    }
    game.wait(20);
    EXPECT_FALSE(popups.PopupActive());
}

TEST(LevelUps, TwoTapsAfterTheRideComeTheResults) {
    Screens game;
    const int coins = game.data->GetTotalCoins();
    game.completeSet();
    game.game->gameActive = false;
    game.game->gameOver_2(GameOverType::Wall);
    game.wait(1);
    EXPECT_EQ(game.gui.guiState, GUIState::MissionComplete);
    EXPECT_TRUE(game.tap("NextLevel/Button"));
    EXPECT_EQ(game.gui.guiState, GUIState::LevelUp);
    EXPECT_TRUE(game.tap("Collect"));
    EXPECT_EQ(game.gui.guiState, GUIState::EndGame);
    EXPECT_EQ(game.data->GetProgressionLevel(), 1);
    EXPECT_EQ(game.data->GetTotalCoins(), coins + game.data->getLevelCoins() + 300);
}

TEST(Medals, FollowTheLevelThatTheyAreFor) {
    Screens game;
    game.data->SetRatePanelStatus(true), settings().set("MISSION_INFO_DISPLAYED", 1);   // nobody talks in between
    game.game->backToMainMenu(false);
    for (const int level : {25, 50, 65, 75}) {
        game.data->SetProgressionLevel(level - 2);
        game.completeSet();
        game.gui.showGUI(GUIState::MissionComplete);
        game.wait(1);
        EXPECT_TRUE(game.tap("NextLevel/Button"));
        EXPECT_TRUE(game.tap("Collect"));
        EXPECT_EQ(game.gui.guiState, GUIState::BadgeUnlock) << level;
        EXPECT_TRUE(game.tap("Next"));
        EXPECT_EQ(game.gui.guiState, GUIState::MissionComplete) << level;
    }
}

TEST(LevelUps, InAPausedRideLeadBackToThePause) {
    Screens game;
    game.game->pauseGame(true, true, false);
    game.wait(0.5);
    game.completeSet();
    game.wait(0.5);
    EXPECT_TRUE(game.tap("Ok"));
    EXPECT_TRUE(game.tap("Collect"));
    EXPECT_EQ(game.gui.guiState, GUIState::Pause);
    EXPECT_TRUE(game.game->gamePaused);
    EXPECT_EQ(game.data->GetProgressionLevel(), 1);
}

// Whoever taps about gets all of them, and can always go on.
TEST(LevelUps, AreFoundByAnybodyWhoTapsAbout) {
    Screens game;
    settings().set("tutorial", 0);
    for (int set = 0; set < 3; ++set) game.completeSet();
    game.game->backToMainMenu(false);
    game.wait(1);
    EXPECT_EQ(game.gui.panel(GUIState::MissionComplete)->isActive(), true);
    Random random(3);
    for (int touch = 0; touch < 10000; ++touch) {
        if (random.range(0, 12) == 0)
            game.interface.back();
        else
            game.interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        game.wait(0.2);
        ASSERT_FALSE(HasFailure()) << "touch " << touch;
    }
    EXPECT_GE(game.data->GetProgressionLevel(), 3);
}
