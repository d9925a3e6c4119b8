// What the player owns: how it is kept, that it survives, and that old saved games go on.
#include "base/DataManager.h"
#include "base/SecurePlayerPrefs.h"
#include "base/Singleton.h"
#include "base/Utility.h"
#include "core/world.h"
#include "run/GameManager.h"
#include "spare/ExceptionHandling.h"
#include "spare/FPSCounter.h"
#include "tests/folder.h"
#include "world/DistanceValueList.h"
#include "world/ShuffleData.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <fstream>
#include <limits>

namespace {

// The saved game alone. `before` fills the store as an earlier start has left it.
struct Game {
    World world;
    Ref<DataManager> data;

    explicit Game(void (*before)() = nullptr)
        : world({.onReport = [](const Report& report) {
              if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
          }}) {
        if (before) before();
        world.addScene("Test", R"(["Main/SavedGame", "Test/Run"])");
        world.addScene("Test/Run", R"([{"name": "Game", "GameManager": {"enabled": false}}])");
        world.loadScene("Test");
        data = DataManager::instance;
    }
};

enum class Kind { Int, Float, Text, Decimal };   // Decimal: a number kept as a text

struct Key {
    const char* name;
    Kind kind;
    std::string otherwise;   // on a new phone
    std::function<std::string(DataManager&)> read;
};

std::string shown(const std::string& value) { return value; }
std::string shown(auto value) { return std::to_string(int(value)); }

template<class T> Key key(const char* name, Kind kind, T (DataManager::*read)() const, const char* otherwise = "0") {
    return {name, kind, otherwise, [read](DataManager& data) { return shown((data.*read)()); }};
}

std::vector<Key> keys() {
    using enum Kind;
    using D = DataManager;
    return {
        key("music", Int, &D::getMusicState, "1"),
        key("sfx", Int, &D::getSFXState, "1"),
        {"tutorial", Int, "1", [](D& data) { return shown(data.tutorial.get()); }},
        key("language", Int, &D::getLanguage),
        key("Coins", Decimal, &D::GetTotalCoins),
        key("reviveCount", Decimal, &D::GetReviveCount, "5"),
        key("SpentCoins", Int, &D::GetTotalSpentCoins),
        {"totalearnedcoins", Int, "0", [](D& data) { return shown(data.totalEarnedCoins.get()); }},
        key("HighScore", Decimal, &D::getHighScore),
        key("UnsubmittedHighScore", Decimal, &D::GetUnsubmittedHighScore),
        key("progressionLevel", Int, &D::GetProgressionLevel),
        key("earnedStars", Int, &D::GetStarCount),
        key("missions_completed", Decimal, &D::GetTotalMissionsCompleted),
        key("missions_completed_new", Decimal, &D::GetCurrentMissionsCompleted),
        key("MissionSetCount", Int, &D::GetMissionSetCount),
        {"PowerUp3", Int, "0", [](D& data) { return shown(data.getPowerUpLevel(PowerUpTypes(3))); }},
        {"upgrade_1", Decimal, "0", [](D& data) { return shown(data.GetUpgradeLevel("1")); }},
        key("SelectedCharacter", Int, &D::getSelectedCharacter),
        key("headStartCount", Decimal, &D::GetHeadStartCount),
        key("megaHeadStartCount", Decimal, &D::GetMegaHeadStartCount),
        key("scoreBoosterCount", Decimal, &D::GetScoreBoosterCount),
        key("hoverBoardCount", Decimal, &D::GetHoverBoardCount),
        key("ShielCount", Decimal, &D::GetShieldCount),
        key("SpeedBoost", Decimal, &D::GetSpeedBoostCount),
        key("Magnet", Decimal, &D::GetMagnetCount),
        key("CoinDoubler", Decimal, &D::GetCoinDoublerCount),
        key("numOfMysteryBoxCollected", Int, &D::GetNumOfMysteryBoxCollected),
        key("headStartDistance", Int, &D::GetHeadStartPowerupDistance, "750"),
        key("megaHeadStartDistance", Int, &D::GetMegaHeadStartPowerupDistance, "1500"),
        key("hoverBoardDistance", Int, &D::GetHoverBoardPowerupDistance, "750"),
        key("PlayCount", Int, &D::getPlayCount),
        {"RunNumber", Int, "0", [](D& data) { return shown(data.RunNumber.get()); }},
        {"MB_Count", Int, "0", [](D& data) { return shown(data.MysteryBoxOpen.get()); }},
        key("distance_covered", Int, &D::GetTotalDistanceCovered),
        key("OnlyDistance_covered", Int, &D::GetRunOnlyDistance),
        key("longest_run", Int, &D::GetLongestRun),
        key("totalTimePlayerSurvived", Int, &D::GetTotalTimePlayerSurvived),
        key("mega_naans_count", Int, &D::GetTotalMegaNaanCollected),
        key("mega_naans_in_one_run", Int, &D::GetMaxMegaNaansInOneRunCount),
        key("numOfSpeedPowerUpsCollected", Decimal, &D::GetNumOfSpeedPowerUpsCollected),
        key("numOfDoublePowerUpsCollected", Decimal, &D::GetNumOfDoublePowerUpsCollected),
        key("numOfShieldPowerUpsCollected", Decimal, &D::GetNumOfShieldPowerUpsCollected),
        key("numOfMagnetPowerUpsCollected", Decimal, &D::GetNumOfMagnetPowerUpsCollected),
        key("LapCount_", Int, &D::GetLapcount),
        key("MileStone", Float, &D::GetMileStone),
        {"LastMileStone", Int, "0", [](D& data) { return shown(data.milestoneIndex.get()); }},
        key("Coins_Left", Int, &D::GetLeftCoins),
        key("Coins_Right", Int, &D::GetRightCoins),
        key("Coins_Centre", Int, &D::GetCentreCoins),
        key("Coins_Magnet", Int, &D::GetMagnetCoins),
        key("Coins_Wings", Int, &D::GetWingsCoins),
        key("Coins_Mission", Int, &D::GetTotalCoinsForMission),
        key("CollectedCoinsForMission", Int, &D::GetCollectedCoinsForMission),
        key("PlayCount_Mission", Int, &D::getPlayCountForMission),
        key("JumpCount", Int, &D::GetJumpCount),
        key("CentreJumpCount", Int, &D::GetCentreJumpCount),
        key("LeftJumpCount", Int, &D::GetLeftJumpCount),
        key("RightJumpCount", Int, &D::GetRightJumpCount),
        key("SlideCount", Int, &D::GetSlideCount),
        key("CentreSlideCount", Int, &D::GetCentreSlideCount),
        key("LeftSlideCount", Int, &D::GetLeftSlideCount),
        key("RightSlideCount", Int, &D::GetRightSlideCount),
        key("signalAvoidedCount", Int, &D::GetSignalAvoidedCount),
        key("manholeStrafeCount", Int, &D::GetManholeStrafeCount),
        key("jumpCarCount", Int, &D::GetJumpCarCount),
        key("taxiJumpCount", Int, &D::GetTaxiJumpCount),
        key("pipeSlideCount", Int, &D::GetSlidePipeCount),
        key("potSlideCount", Int, &D::GetSlidePotCount),
        key("numOfDoubleCoinPowerUpsCollected_misssion", Int, &D::GetNumOfDoubleCoinPowerUpsCollectedForMission),
        key("numOfSpeedPowerUpsCollected_misssion", Int, &D::GetNumOfSpeedPowerUpsCollectedForMission),
        key("numOfMagnetPowerUpsCollected_misssion", Int, &D::GetNumOfMagnetPowerUpsCollectedForMission),
        key("numOfShieldPowerUpsCollected_misssion", Int, &D::GetNumOfShieldPowerUpsCollectedForMission),
        key("numOfMegaCoinsCollected_ForMission", Int, &D::GetNumOfMegaCoinsCollected_ForMission),
        key("cumulativeDistanceForMission ", Float, &D::GetCumulativeDistanceMovedForMission),
        key("cumulativeDistanceForMission_NoCoins", Float, &D::GetCumulativeDistanceMovedForMission_NoCoins),
        key("cumulativeDistanceForMission_NoPowerUps", Float, &D::GetCumulativeDistanceMovedForMission_NoPowerUps),
        key("CumulativeDistanceMoved_LifeTime", Float, &D::GetCumulativeDistanceMoved_LifeTime),
        key("FeatherSync", Int, &D::GetFeatherSync),
        key("TimerMysteryBoxOpenCount", Int, &D::GetTimerMysteryBoxOpenCount),
        key("BoughtMysteryBoxCount", Int, &D::GetBoughtMysteryBoxCount),
        key("UsedHeadStartCount", Int, &D::GetUsedHeadStartCount),
        key("UsedMegaHeadStartCount", Int, &D::GetUsedMegaHeadStartCount),
        key("DailyLettersCount", Int, &D::GetDailyLettersCount),
        key("LapCountForMission", Int, &D::GetLapCountForMission),
        key("BeatYourOwnScoreCount", Int, &D::GetBeatYourOwnScoreCount),
        key("JumpCount_OneRun", Int, &D::GetJumpCount_OneRun),
        key("TotalJetpackCollectedForMission", Int, &D::GetTotalJetpackCollectedForMission),
        key("TotalSkippedMission", Int, &D::GetTotalSkippedMission),
        key("_ActiveDailyChallengeWord_Ar", Text, &D::GetActiveDailyChallengeWord_Ar, ""),
        key("_ActiveDailyChallengePickedUpWord", Text, &D::GetActiveDailyChallengePickedUpWord, ""),
        key("_ActiveDailyChallengeDate", Text, &D::GetActiveDailyChallengeDate, ""),
        key("_ActiveDailyChallengeLang", Text, &D::GetDailyChallengeLanguage, "Ar"),
        key("TimerId", Int, &D::GetActiveTimerId),
        key("TodayDayCount", Int, &D::GetTotalDaysForDailyChallenge),
        key("ContinuousDayForDailChallenge", Int, &D::GetContinuousDayForDailChallenge),
        {"YesterDayFinished", Int, "0", [](D& data) { return shown(data.YesterDayFinished.get()); }},
        key("IsDailyChallengeCompleted", Int, &D::GetIsDailyChallengeCompleted),
        key("_WeeklyChallenge", Int, &D::CheckIfWeeklyChallengeIsAccepted),
        key("SilverBadge", Decimal, &D::GetSilverbadge),
        key("GoldBadge", Decimal, &D::GetGoldbadge),
        key("BronzeBadge", Decimal, &D::GetBronzebadge),
        key("PlatinumBadge", Decimal, &D::GetPlatinumBadge),
        key("RateusPanel", Decimal, &D::GetRatePanelStatus),
        key("Feedback", Decimal, &D::GetFeedbackStatus),
        {"m_unseenRewards", Int, "0", [](D& data) { return shown(data.m_unseenRewards.get()); }},
        key("BeatTotalFriendsCount", Int, &D::GetBeatTotalFriendsCount),
        key("BeatTotalNoLoginFriendsCount", Int, &D::GetBeatTotalNoLoginFriendsCount),
        key("NextFriendsScore", Int, &D::GetNextFriendsScore),
        key("_OnPauseScore_", Decimal, &D::GetScoreOnPause),
        key("_OnPauseCoins_", Decimal, &D::GetCoinsOnPause),
    };
}

void store(const Key& key, int value) {
    switch (key.kind) {
        case Kind::Int: return settings().set(key.name, value);
        case Kind::Float: return settings().set(key.name, float(value));
        case Kind::Text:
        case Kind::Decimal: return settings().set(key.name, std::to_string(value));
    }
}

}   // namespace

// Saved games of all editions hang on these names, down to their misspellings.
TEST(Saved, EveryValueHasItsKeyAndItsDefault) {
    Game game;
    for (const Key& key : keys()) {
        SCOPED_TRACE(key.name);
        EXPECT_EQ(key.read(*game.data), key.otherwise);
        store(key, 0);
        EXPECT_EQ(key.read(*game.data), "0");
        store(key, 1);
        EXPECT_EQ(key.read(*game.data), "1");
    }
    settings().set("Coins", "12x");
    EXPECT_EQ(game.data->GetTotalCoins(), 0);
    settings().set("GoldBadge", "yes");
    EXPECT_TRUE(game.data->GetGoldbadge());
    EXPECT_EQ(settings().getText("CharacterPurchased0"), "1");
}

TEST(Saved, TheFirstEditionsNumbersAreTakenOverOnce) {
    Game game([] {
        const auto keep = [](const char* key, const char* value) {
            settings().set(SecurePlayerPrefs::GenerateMD5(key), DESEncryption::Encrypt(value, "quibsol"));
        };
        keep("Coins", "4711"), keep("reviveCount", "12"), keep("CharacterPurchased2", "1"), keep("HighScore", "much");
        settings().set(SecurePlayerPrefs::GenerateMD5("Magnet"), "neither Base64 nor enciphered");
    });
    DataManager& data = *game.data;
    EXPECT_EQ(data.GetTotalCoins(), 4711);
    EXPECT_EQ(data.GetReviveCount(), 12);
    EXPECT_TRUE(data.isCharacterPurchased(2));
    EXPECT_EQ(settings().getText("HighScore") + settings().getText("Magnet") + settings().getText("upgrade_5"), "000");
    data.adjustTotalCoins(-11, "Test");
    data.onCreate();
    EXPECT_EQ(data.GetTotalCoins(), 4700);
}

TEST(Saved, LookingElsewhereKeepsTheRun) {
    Game game;
    DataManager& data = *game.data;
    settings().set("_OnPauseCoins_", "999");
    GameManager::instance->gameActive = true;
    data.onAppFocus(true);   // of an earlier run: nothing to take back
    EXPECT_EQ(data.levelCoins, 0);
    data.onAppFocus(false);
    EXPECT_EQ(settings().getText("_OnPauseCoins_"), "0");
    data.onAppFocus(true);
    data.levelCoins = 7, data.score = 120.7f;
    data.onAppFocus(false);
    data.levelCoins = 0, data.score = 0;
    data.onAppFocus(true);
    EXPECT_EQ(data.levelCoins, 7);
    EXPECT_EQ(data.getScore(false), 120);
}

TEST(Saved, ARunIsBookedOnce) {
    Game game;
    DataManager& data = *game.data;
    settings().set("Coins", "100");
    data.score = 120.4f, data.levelCoins = 37, data.timeSurvived = 9.9f;
    data.gameOver();
    EXPECT_EQ(settings().getText("Coins"), "137");
    EXPECT_EQ(data.getHighScore(), 120);
    EXPECT_EQ(data.GetUnsubmittedHighScore(), 120);
    EXPECT_TRUE(data.isHighScore);
    EXPECT_EQ(data.GetBeatYourOwnScoreCount(), 0);
    EXPECT_EQ(data.GetTotalTimePlayerSurvived(), 9);
    data.reset();
    data.score = 150;
    data.gameOver();
    EXPECT_EQ(data.GetBeatYourOwnScoreCount(), 1);
    EXPECT_EQ(data.GetTotalCoins(), 137);
    data.UpdateReviveCount(-8, "Test");
    EXPECT_EQ(data.GetReviveCount(), 0);
}

TEST(Saved, AFullPurseStaysFull) {
    Game game;
    DataManager& data = *game.data;
    constexpr int most = std::numeric_limits<int>::max();
    data.totalCoins = data.reviveCount = data.SpentCoins = most - 1;
    data.adjustTotalCoins(37, "Test"), data.UpdateReviveCount(2, "Test"), data.SpentCoinOnShopping(5);
    EXPECT_EQ(data.GetTotalCoins(), most);
    EXPECT_EQ(data.GetReviveCount(), most);
    EXPECT_EQ(data.GetTotalEarnedCoins(), most);
    data.adjustTotalCoins(-37, "Test");
    EXPECT_EQ(data.GetTotalCoins(), most - 37);
}

TEST(Saved, MilestonesCountAllRuns) {
    Game game([] {
        settings().set("MileStoneData", "[{\"milestone\": 5");
        settings().set("TotalMilestoneCleared", "12");
    });
    DataManager& data = *game.data;
    ASSERT_FALSE(data.m_mileStone_AdonsDataList.empty());
    EXPECT_TRUE(data.m_TotalMileStoneClearedList.empty());
    const auto first = R"([{"milestone":5000,"IsClaimed":false,"m_character":1,"m_adons":4},)";
    EXPECT_TRUE(settings().getText("MileStoneData").starts_with(first));
    data.UpdateMilestone(4999);
    EXPECT_EQ(data.milestoneIndex.get(), 0);
    data.UpdateMilestone(1.5f);
    EXPECT_EQ(settings().getText("TotalMilestoneCleared"), R"([{"milestoneindex":0}])");
    for (int i = 0; i < 20; ++i) data.UnlockMilestoneCheat();
    EXPECT_EQ(std::size_t(data.milestoneIndex.get()), data.m_datahandler.m_Add_on_reward.size());
}

class Only {
    friend class Singleton<Only>;
    Only() = default;

public:
    int value = 0;
};

TEST(Tools, EachGameHasItsOwnSingletonsAndExperiments) {
    for (int game = 0; game < 2; ++game) {
        World world;
        EXPECT_EQ(Singleton<Only>::Instance().value++, 0);
        auto* counter = makeObject("Counter")->add<FPSCounter>();
        const std::string experiment = R"({"frequency": ["0.25", "0.1"], "none^at all": 3, "": [1, 2]})";
        Utility::SetExperimentProperties(*counter, experiment, false);
        EXPECT_EQ(counter->frequency, 0.1f);
        Utility::SetExperimentProperties(*counter, experiment, true);
        EXPECT_EQ(counter->frequency, 0.25f);
        for (int frame = 0; frame < 40; ++frame) world.step();
        EXPECT_GT(counter->FramesPerSec, 0);
    }
}

TEST(Tools, ExceptionsAreKeptForTesters) {
    World world;
    world.app.dataFolder = ownFolder();
    ExceptionHandling begun;
    for (const char* why : {"no bicycle", "no town"}) {
        const std::runtime_error failure(why);
        ExceptionHandling::ExceptionHandler(&failure);
    }
    std::ifstream file(ownFolder() / "Exception.txt");
    const std::string text(std::istreambuf_iterator<char>(file), {});
    EXPECT_NE(text.find("Message :no bicycle\n"), text.npos);
    EXPECT_NE(text.find("Message :no town\n"), text.npos);
}

#ifdef NDEBUG   // the sanitizers' own work isn't the game's
// Four counters change in every frame of a run.
TEST(Saved, CountersCostNearlyNothing) {
    Game game;
    DataManager& data = *game.data;
    constexpr int frames = 20000;
    auto best = std::chrono::nanoseconds::max();
    for (int round = 0; round < 5; ++round) {
        const auto begin = std::chrono::steady_clock::now();
        for (int i = 0; i < frames; ++i) {
            data.cumulativeDistanceForMission += 0.3f;
            data.CumulativeDistanceMoved_LifeTime += 0.3f;
            data.CumulativeDistanceMovedForMission_NoCoins += 0.3f;
            data.CumulativeDistanceMovedForMission_NoPowerUps += 0.3f;
        }
        best = std::min<std::chrono::nanoseconds>(best, std::chrono::steady_clock::now() - begin);
    }
    EXPECT_LT(best.count() / frames / 4, 1000);
}
#endif

TEST(Saved, ChallengesAreSigned) {
    Game game;
    EXPECT_EQ(DataManager::CreateSignature("").size(), 32u);
    EXPECT_NE(DataManager::CreateSignature("a"), DataManager::CreateSignature("b"));
}

TEST(Values, FollowTheDistance) {
    DistanceValue rising;
    rising.startDistance = 100, rising.startValue = 2, rising.endDistance = 300, rising.endValue = 6;
    rising.useEndDistance = true;
    const float distances[] = {99, 100, 200, 300, 301}, values[] = {0, 2, 4, 6, 0};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(rising.getValue(distances[i]), values[i]);
}

TEST(Values, AListThatRunsOutIsNamed) {
    int problems = 0;
    World world{{.onReport = [&](const Report&) { ++problems; }}};
    const auto read = [&](const std::string& more) {
        DistanceValueList list;
        fromJson(R"({"values": [{"startValue": 1, "endDistance": 500, "endValue": 3)" + more + "}", list);
        list.init();
        return list;
    };
    EXPECT_EQ(read(R"(, "useEndDistance": true}])").getValue(501), 0);
    EXPECT_EQ(problems, 1);
    EXPECT_EQ(read("}]").getValue(501), 1);
    EXPECT_EQ(read(R"(, "useEndDistance": true}], "loop": true)").getValue(750), 2);
    EXPECT_EQ(problems, 1);
}

TEST(Values, ABagKeepsItsShares) {
    World world;
    ShuffleData bag;
    EXPECT_EQ(bag.GetNextShuffledValue(), -1);
    bag.Initialize(4, 2);
    bag.collection.push_back(3);
    std::vector<int> first;
    int different = 0;
    for (int pass = 0; pass < 11112; ++pass) {
        std::vector<int> drawn(9);
        for (int& value : drawn) value = bag.GetNextShuffledValue();
        if (pass == 0) first = drawn;
        different += drawn != first;
        ASSERT_EQ(std::ranges::count(drawn, 3), 3);
        for (int value = 0; value < 3; ++value) ASSERT_EQ(std::ranges::count(drawn, value), 2);
    }
    EXPECT_GT(different, 11000);
}

TEST(Values, TimeLeftInWords) {
    const Game game;
    const std::pair<int, const char*> cases[] = {{-5, "00m 00s"}, {0, "00m 00s"},     {59, "00m 59s"},
                                                 {61, "1m 1s"},   {3600, "1h 0m 0s"}, {90061, "1d 1h 1m"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(Utility::FormattedTime(seconds), text);
}
