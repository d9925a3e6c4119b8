#include "tests/Ride.h"

#include "heroes/CharacterManager.h"
#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "rewards/DailyWord.h"
#include "ui/AudioManager.h"
#include "world/CoinObjects.h"
#include "world/InfiniteObjectManager.h"
#include "world/SceneObject.h"
#include "world/Triggers.h"

#include <cmath>

namespace {

using enum PowerUpTypes;

struct Case {
    PowerUpTypes type;
    float seconds;   // until it ends, at the first level
};

const Case cases[] = {
    {DoubleCoin, 10},    {CoinMagnet, 8},        {Invincibility, 10.1f}, {SpeedIncrease, 5.1f},
    {HeadStart, 5.1f},   {MegaHeadStart, 10.1f}, {Revive, 2.2f},         {MegaCoin, 1},
    {JetPack, 7 + 4.5f}, {HoverBoard, 12},       {Sleigh, 7 + 4.5f},     {Matki, 8 + 4.5f},
};

}   // namespace

TEST(PowerUps, LastAsLongAsTheirLevelSaysPausesLeftOut) {
    Ride run;
    for (const auto& town : InfiniteObjectManager::instance->scenes)   // no tunnel keeps him up there
        town->get<SceneObject>()->roofed = false;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    InfiniteObjectGenerator::instance->portalRange.target = 1e6f;   // the boss's gate would end them all
    for (const Case& one : cases) {
        SCOPED_TRACE(int(one.type));
        run.game->activatePowerUp(one.type, true);
        run.wait(0.1);
        run.game->pauseGame(true, false, false);
        run.wait(3);   // don't count
        run.game->pauseGame(false, false, false);
        run.wait(one.seconds - 0.2);
        EXPECT_TRUE(run.powerUps->isPowerUpActive(one.type));
        run.wait(0.2);
        EXPECT_TRUE(run.powerUps->isPowerUpActive(None));
        run.wait(2.1);
        EXPECT_FALSE(run.hero().blinkPlayer);
        EXPECT_FALSE(run.hero().dronesActive);
        EXPECT_LT(run.hero().object->position().y, 2);
    }
}

TEST(PowerUps, BringHimDownToAnEmptyRoad) {
    for (int seed = 1; seed <= 10; ++seed) {
        SCOPED_TRACE(seed);
        Ride run(seed);
        const TopLeftPanel& display = *TopLeftPanel::instance;
        for (const PowerUpTypes flight : {JetPack, Sleigh, Matki}) {
            InfiniteObjectGenerator::instance->ClearRoad(60);   // nobody steers him before he is up
            run.game->activatePowerUp(flight, true);
            while (run.powerUps->isPowerUpActive(flight)) {
                run.wait(0.1);
                EXPECT_FALSE(display.Timer_object->isActive() && display.currentTime > 1.02f);   // an empty ring
            }
            EXPECT_EQ(run.data->getCollisionCount(), 0)
                << run.game->obstacleName << " after " << nameOf(flight) << ", "
                << InfiniteObjectGenerator::instance->CurrentMovingDistance << " m";
        }
    }
}

// After a pause in its last moments he blinks anew.
TEST(PowerUps, ShowNoEmptyRing) {
    Ride run;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    run.game->activatePowerUp(Invincibility, true);
    run.wait(9.5);
    for (const bool paused : {true, false}) run.game->pauseGame(paused, false, false);
    run.wait(1);
    EXPECT_TRUE(run.powerUps->isPowerUpActive(Invincibility));
    EXPECT_FALSE(TopLeftPanel::instance->Timer_object->isActive());
}

// Whatever he was doing. In its first moment he could still jump, up above all coins.
TEST(PowerUps, TakeOffFromEachMove) {
    for (const PowerUpTypes flight : {JetPack, Sleigh, Matki}) {
        SCOPED_TRACE(nameOf(flight));
        Ride run;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        const auto body = run.hero().get<CapsuleCollider>();
        const float height = body->height;
        run.hero().slide();
        run.wait(0.1);
        EXPECT_LT(body->height, height);
        run.game->activatePowerUp(flight, true);
        run.hero().jump(false);
        run.hero().slide();
        EXPECT_FALSE(run.hero().isJumping || run.hero().isSliding);
        EXPECT_EQ(body->height, height);
        run.wait(1);
        EXPECT_FALSE(run.hero().onSlideParticleSystem->isPlaying());
    }
}

TEST(PowerUps, OfHisOwnAreOfferedWhileNoneIsInUse) {
    Ride run;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    run.data->UpdateShieldCount(1);
    InGameRightPanel& stock = *InGameRightPanel::instance;
    const auto isOffered = [&] { return stock.shieldbtn->isActive(); };
    stock.enablePowerUps();
    EXPECT_TRUE(isOffered());

    clone(templateNamed("obstacles/letter_box"))->setPosition(run.hero().object->position());
    run.wait(0.1);
    EXPECT_EQ(run.data->getCollisionCount(), 1);
    EXPECT_FALSE(isOffered());
    run.wait(2);
    EXPECT_TRUE(isOffered());

    run.data->UpdateHoverBoardCount(2);
    stock.ActivateHoverBoard();
    run.game->activatePowerUp(JetPack, true);
    run.powerUps->DeactivateSpecialPowerUp();   // its time is up while he flies
    run.wait(0.1);
    EXPECT_FALSE(isOffered() || stock.hoverBoardButton->isActive());
    while (!run.powerUps->isPowerUpActive(None)) run.wait(0.1);
    EXPECT_TRUE(isOffered());
}

TEST(Coins, AreWorthMoreWithAPowerUp) {
    Ride run;
    EXPECT_EQ(run.game->coinCollected(), 1);
    run.game->activatePowerUp(DoubleCoin, true);
    EXPECT_EQ(run.game->coinCollected(), 2);
    run.game->activatePowerUp(Matki, true);
    EXPECT_EQ(run.game->coinCollected(), run.game->festivalsConfig.data.matkiData.matkiModeCoinMultiplier);
    run.game->activatePowerUp(CoinMagnet, true);
    EXPECT_EQ(run.game->coinCollected(), 1);
}

// Pots and sweets are counted over all runs; a festival without a size of its sets brings nothing.
TEST(Festivals, RewardAWholeSet) {
    Ride run;
    FestivalSaveData& festival = run.game->festivalsConfig.data;
    run.game->activeFestival = Festival::Janmasthami;
    festival.matkiData.collectionTarget = 2;
    for (const bool flies : {false, true}) {
        run.game->setMaktiCollected(run.game->maktiCollected() + 1);
        EXPECT_EQ(run.powerUps->isPowerUpActive(Matki), flies);
    }
    run.powerUps->deactivatePowerUp();

    run.game->activeFestival = Festival::Diwali;
    festival.modakData.collectionTarget = 2, festival.modakData.rewardAmount = 1000;
    for (const int sweets : {1, 2, 3}) {
        run.game->setModakCollected(sweets);
        EXPECT_EQ(run.data->getLevelCoins() >= 1000, sweets > 1);
    }
    EXPECT_LT(run.data->getLevelCoins(), 2000);
    festival.modakData.collectionTarget = 0;
    run.game->setModakCollected(4);
}

// A whole one has had its reward.
TEST(Festivals, ShowHowFarTheSetIsAfterAPause) {
    Ride run;
    run.game->activeFestival = Festival::Ganesha;
    run.game->festivalsConfig.data.modakData.collectionTarget = 5;
    for (const int sweets : {3, 5}) {
        run.game->setModakCollected(sweets);
        run.game->pauseGame(true, true, false);
        run.game->pauseGame(false, true, false);
        EXPECT_EQ(TopLeftPanel::instance->fillHolder->isActive(), sweets == 3);
    }
}

TEST(Festivals, SomeAreHeard) {
    Ride run;
    Object* musicians = makeObject("Musicians");
    musicians->add<SoundTriggerController>();
    for (const Festival festival : {Festival::Holi, Festival::Ganesha}) {
        run.game->activeFestival = festival;
        musicians->setActive(false), musicians->setActive(true);
        run.wait(0.1);
        EXPECT_EQ(AudioManager::instance->triggerZoneActive, festival == Festival::Ganesha);
    }
    run.wait(8);   // seventy metres later
    EXPECT_FALSE(AudioManager::instance->triggerZoneActive);
}

TEST(Festivals, AreStillHeardAfterAPause) {
    Ride run;
    AudioManager& audio = *AudioManager::instance;
    run.game->activeFestival = Festival::Ganesha;
    makeObject("Musicians")->add<SoundTriggerController>();
    run.wait(1);
    run.game->pauseGame(true, true, false);
    run.wait(0.1);
    EXPECT_EQ(audio.backgroundAudio->sound, audio.Pause);
    EXPECT_TRUE(audio.triggerZoneAudio->mute);
    run.wait(1);
    run.game->pauseGame(false, true, false);
    run.wait(0.1);
    EXPECT_EQ(audio.backgroundAudio->sound, audio.backgroundMusic_InGame);
    EXPECT_FALSE(audio.triggerZoneAudio->mute);
    EXPECT_EQ(audio.backgroundAudio->volume, 0);   // below the drums
}

// In half tones above the first: the notes of all music in the game. On the ground, or a second later, they begin anew.
TEST(Coins, ClimbTheScaleInTheAir) {
    Ride run;
    const float& pitch = AudioManager::instance->pitchCoin;
    run.game->portalCoinEntry = true;
    for (const int step : {2, 4, 5, 7, 9, 10, 12, 14, 16, 17, 19, 21, 21}) {
        run.game->coinCollected();
        EXPECT_NEAR(12 * std::log2(pitch), step, 0.01);
    }
    run.game->portalCoinEntry = false;
    run.wait(1.1);
    run.game->coinCollected();
    EXPECT_EQ(pitch, 1);
}

// Slow or fast, whoever is thrown up gets all of them.
TEST(Coins, OfALauncherLieOnHisPath) {
    for (const char* name : {"obstacles/trampoline", "obstacles/ramp"})
        for (const float distance : {0.f, 1200.f, 6000.f}) {
            SCOPED_TRACE(name + (" after " + std::to_string(int(distance)) + " m"));
            Ride run;
            InfiniteObjectGenerator::instance->EnableAllObstacles(false);
            PlayerController& hero = run.hero();
            hero.totalMoveDistance = distance;
            run.wait(1);   // until what he has touched is counted
            const Ref<PlatformObject> piece = run.road();
            const auto launcher = clone(templateNamed(name))->get<CoinGroupSpawner>();
            launcher->orient(*piece, {0, 0, hero.object->position().z + 20 - piece->object->position().z}, noTurn);
            launcher->activate();
            const auto coins = launcher->object->getAllInChildren<CoinObject>().size();
            const int before = run.data->getLevelCoins();
            run.wait(4);
            EXPECT_GT(coins, 5u);
            EXPECT_EQ(run.data->getLevelCoins() - before, int(coins));
        }
}

TEST(Letters, OnlyCountWhileTheWordNeedsThem) {
    Ride run;
    run.data->SetActiveDailyChallengeWord_En("UNFORGETTABLE");
    for (const char letter : std::string("TTXTU")) CollectLetters(letter);
    EXPECT_EQ(run.data->GetActiveDailyChallengePickedUpWord(), "TTU");
    EXPECT_EQ(missingLetter(), 'N');
    for (const char letter : std::string("UNFORGETTABLE")) CollectLetters(letter);
    EXPECT_EQ(run.data->GetActiveDailyChallengePickedUpWord(), "TTUNFORGEABLE");
    EXPECT_EQ(missingLetter(), 0);
}

// The last one that is needed brings the rider himself, and the road offers him no more.
TEST(RiderTokens, BringNewRiders) {
    Ride run;
    CharacterManager& riders = *CharacterManager::instance;
    for (const CharacterType type : {CharacterType::ARMY, CharacterType::NAVY, CharacterType::AIRFORCE}) {
        EXPECT_NE(riders.GetNextCharacterToken(), CharacterType::POLICE);
        riders.SetCharCollectedTokens(type, riders.GetCharacterData(type).ReqCharToken - 1);
        EXPECT_FALSE(riders.IsCharacterUnlocked(type));
        riders.SetCharCollectedTokens(type, 1);
        EXPECT_TRUE(riders.IsCharacterUnlocked(type));
    }
    EXPECT_EQ(riders.GetNextCharacterToken(), CharacterType::POLICE);
}
