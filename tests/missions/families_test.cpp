// Every mission counts what it says, also when the game was closed in between, and in both languages.
#include "base/DataManager.h"
#include "core/world.h"
#include "missions/MissionFamilies.h"
#include "missions/MissionManager.h"
#include "run/GameManager.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <span>

#include <unistd.h>

namespace {

using D = DataManager;

enum class Where { Ride, Stopped, Anywhere };   // where a mission of this kind completes

// Goals of this test are 4; `add` is what the game does for one of them.
struct Kind {
    const char* ids;
    Where where;
    void (*add)(D& data);
    bool forgets = false;   // when the game is closed
    int needed = 4;
};

template<auto member> void one(D& data) { data.*member += 1; }

template<char id> void upgrade(D& data) { data.SetUpgradeLevel({id}, data.GetUpgradeLevel({id}) + 1); }

const Kind kinds[] = {
    {"Run_{1000,2000,3000,4000,5000}_OneRun", Where::Ride, one<&D::cumulativeDistanceForMission>, true},
    {"Run_Space_{1000,2500,5000}", Where::Ride, one<&D::totalMovedDistanceForMission>, true},
    {"Run_{2000,5000,8000,11000,14000} Run_{3000,6000,9000,12000,15000}_Character", Where::Ride,
     one<&D::CumulativeDistanceMoved_LifeTime>},
    {"Run_{500,1500,2500,3500,4500}_NoCoins", Where::Ride, one<&D::CumulativeDistanceMovedForMission_NoCoins>},
    {"Run_{3000,4000,5000,6000,7000}_NoPowerups", Where::Ride, one<&D::CumulativeDistanceMovedForMission_NoPowerUps>},
    {"Finish_500_Game Finish_game_1", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 150; }, true},
    {"Finish_1000_Game", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 300; }, true},
    {"Finish_1500_Game", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 400; }, true},
    {"Finish_2000_Game", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 550; }, true},
    {"Finish_2500_Game", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 800; }, true},
    {"Finish_game_2", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 330; }, true},
    {"Finish_game_3", Where::Stopped, [](D& data) { data.totalMovedDistanceForMission += 480; }, true},
    {"Survive_{30,50,70,90,110}_SingleRun Run_Time_{100,200,300} Stay_{10,20,30,40,50}_Same", Where::Anywhere,
     one<&D::timeSurvived>, true},
    {"Collect_{300,600,900,1200,1500}C_Coins", Where::Ride, one<&D::TotalCollectedCoins>},
    {"Collect_Coins_{100,500,1000}", Where::Ride, one<&D::levelCoins>, true},
    {"Exactly_{100,300,500,700,900}_Coins", Where::Stopped, one<&D::levelCoins>, true},
    {"Collect_{100,300,500,700,900}C_Single OneShot_Coins_{100,500,1000} OneShot_Coins_{100,500,1000}_Duplicate",
     Where::Anywhere, one<&D::levelCoins>, true},
    {"Collect_{100,150,200,250,300}C_Left", Where::Anywhere, one<&D::leftCoins>},
    {"Collect_{100,150,200,250,300}C_Middle", Where::Anywhere, one<&D::centreCoins>},
    {"Collect_{100,150,200,250,300}C_Right", Where::Anywhere, one<&D::rightCoins>},
    {"PickCoins_{50,100,150,200,250}_Magnet", Where::Anywhere, one<&D::magnetCoins>},
    {"Pick_{100,200,300,400,500}C_Wings", Where::Anywhere, one<&D::wingsCoins>},
    {"Spend_{500,1000,1500,2000,2500}_Coins Spend_Coins_{1000,2000,3000}", Where::Anywhere,
     [](D& data) { data.SpentCoinOnShopping(1); }},
    {"Jump_{20,45,70,95,120}", Where::Ride, one<&D::jumpCount>},
    {"Jump_{25,50,75,100,125}_Left", Where::Ride, one<&D::leftJumpCount>},
    {"Jump_{40,65,90,115,140}_Middle", Where::Ride, one<&D::centreJumpCount>},
    {"Jump_{30,55,80,105,130}_Right", Where::Ride, one<&D::rightJumpCount>},
    {"Jump_{35,60,85,110,135}_OneRun", Where::Ride, one<&D::JumpCount_OneRun>},
    {"Slide_{20,40,60,80,100}", Where::Ride, one<&D::slideCount>},
    {"Slide_{25,45,65,85,105}_Left", Where::Ride, one<&D::leftSlideCount>},
    {"Slide_{35,55,75,95,115}_Middle", Where::Ride, one<&D::centreSlideCount>},
    {"Slide_{30,50,70,90,110}_Right", Where::Ride, one<&D::rightSlideCount>},
    {"Jump_Taxi_{5,10,20} Jump_{10,15,20,25,30}_Bulls", Where::Anywhere, one<&D::TaxiJumpCount>},
    {"Slide_Pipe_{5,6,8,10,20} Slide_Pipe_{5,10,20}_Duplicate Slide_{10,15,20,25,30}_woods Slide_{10,15,20,25,30}_pots",
     Where::Anywhere, one<&D::SlidePipeCount>},
    {"Pick_{1,6,11,16,21}_Magnet Collect_Magnet_{1,2,3}", Where::Anywhere, one<&D::magnetPowerUpsForMission>},
    {"Pick_{4,9,14,19,24}_DCB Collect_Double_{1,2,3}", Where::Anywhere, one<&D::doubleCoinPowerUpsForMission>},
    {"Pick_{3,8,13,18,23}_Shield Collect_Shield_{1,2,3}", Where::Anywhere, one<&D::shieldPowerUpsForMission>},
    {"Pick_{5,10,15,20,25}_SpeedB Collect_Speed_{1,2,3}", Where::Anywhere, one<&D::speedPowerUpsForMission>},
    {"Pick_{6,11,16,21,26}_Wings", Where::Anywhere, one<&D::TotalJetpackCollectedForMission>},
    {"Use_{2,3,4,5,6}_Headstart", Where::Anywhere, one<&D::usedHeadStartCount>},
    {"Use_{2,3,4,5,6}_Mega", Where::Anywhere, one<&D::usedMegaHeadStartCount>},
    {"Use_{3,6,9,12,15}_Feathers", Where::Anywhere, one<&D::featherSync>},
    {"Play_{3,6,9,12,15}_games Play_Game_{3,5,8} Play_Game_{3,5,8}_Duplicate", Where::Anywhere,
     one<&D::PlayCountForMission>},
    {"Complete_{3,6,9,12,15}_Laps", Where::Anywhere, one<&D::lapCountForMission>},
    {"Complete_{2,4,6,8,10}_Challenge", Where::Anywhere, one<&D::continuousDays>},
    {"Complete_{3,4,5,6,7}_ChallengeRow", Where::Ride, one<&D::continuousDays>},
    {"Pick_{6,8,10,12,14}_Letters", Where::Anywhere, one<&D::dailyLettersCount>},
    {"Unlock_{2,3,4,5,6}_Mystery", Where::Anywhere, one<&D::timerMysteryBoxOpenCount>},
    {"Buy_{3,4,5,6,7}_Mystery", Where::Anywhere, one<&D::boughtMysteryBoxCount>},
    {"Skip_1_Mission{1,2,3,4,5}", Where::Anywhere, one<&D::TotalSkippedMission>},
    {"Beat_{1,2,3,4,5}_OwnScore", Where::Anywhere, one<&D::beatYourOwnScoreCount>},
    {"Beat_{1,2,3,4,5}_FriendScore", Where::Anywhere, [](D& data) { data.SetNextFriendsScore(4), data.score += 1; },
     true},
    {"Upgrade_Magnet", Where::Anywhere, upgrade<'1'>, false, 1},
    {"Upgrade_Double", Where::Anywhere, upgrade<'2'>, false, 1},
    {"Upgrade_Shield", Where::Anywhere, upgrade<'3'>, false, 1},
    {"Upgrade_Speed", Where::Anywhere, upgrade<'4'>, false, 1},
};

std::map<std::string, const Kind*> kindsById() {
    std::map<std::string, const Kind*> found;
    for (const Kind& kind : kinds)
        for (const std::string& id : missionFamily::idsIn(kind.ids)) found[id] = &kind;
    return found;
}

// The saved game, without a road or a screen. Its only mission has the id; without one it has those of the players.
struct Game {
    World world;
    Ref<DataManager> data;

    Game(const std::string& file, const std::string& id, bool secondLanguage = false)
        : world({.settingsFile = file, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }}) {
        settings().set("language", int(secondLanguage));
        if (!id.empty()) {
            world.addFile("data/GD_Missions.xml", catalogue(id, "Do it"));
            world.addFile("data/GD_Missions_Arabic.xml", catalogue(id, "करो"));
        }
        world.addScene("Test", R"(["Main/SavedGame", "Test/Ride"])");
        world.addScene("Test/Ride", R"([{"name": "Game", "GameManager": {"enabled": false}}])");
        world.loadScene("Test");
        world.step();
        data = DataManager::instance;
    }
    ~Game() { settings().saveQuickly(); }

    static std::string catalogue(const std::string& id, const std::string& words) {
        return "<Missions><Mission><MissionType>1</MissionType><UniqueId>" + id +
               "</UniqueId><Diff>easy</Diff><MissionDes>" + words +
               "</MissionDes><ConcatDes>: # to go</ConcatDes><Goal>4</Goal></Mission></Missions>";
    }

    Mission& mission() const { return MissionManager::instance->activeMissions()[0]; }

    bool completes(Where where) {
        GameManager::instance->gameActive = where == Where::Ride;
        world.step();
        return mission().IsCompleted();
    }
};

}   // namespace

TEST(Missions, CountWhatTheySayAcrossARestartInTheOtherLanguage) {
    const bool hasMemoryDisk = std::filesystem::exists("/dev/shm");   // 600 starts of the game
    const std::string file =
        (hasMemoryDisk ? "/dev/shm/" : testing::TempDir()) + "missions" + std::to_string(getpid()) + ".json";
    auto tested = kindsById();
    for (const std::string& id : missionFamily::ids()) {
        SCOPED_TRACE(id);
        const Kind* kind = tested[id];
        ASSERT_TRUE(kind) << "has no row in `kinds`";
        std::filesystem::remove(file);
        {
            Game game(file, id);
            for (int i = 0; i < kind->needed / 2; ++i) kind->add(*game.data);
            EXPECT_FALSE(game.completes(kind->where));
        }
        Game game(file, id, true);
        EXPECT_EQ(game.mission().missionDescription, "करो");
        const int more = kind->forgets ? kind->needed : kind->needed - kind->needed / 2;
        for (int i = 0; i < more; ++i) {
            EXPECT_FALSE(game.completes(kind->where));
            kind->add(*game.data);
        }
        EXPECT_TRUE(game.completes(kind->where));
        tested.erase(id);
    }
    std::filesystem::remove(file);
    for (const auto& [id, kind] : tested) ADD_FAILURE() << id << " has no row in MissionFamilies.cpp";
}

// It has begun in a ride with three coins; "play again" leads from there into the next one.
TEST(Missions, CountTheCoinsOfTheNextRideFromItsFirst) {
    Game game("", "Exactly_100_Coins");
    game.data->levelCoins = 3;
    missionFamily::begin(game.mission());
    game.data->reset();
    EXPECT_FALSE(game.completes(Where::Ride));
    game.data->levelCoins = 4;
    EXPECT_TRUE(game.completes(Where::Stopped));
}

// It has begun late in a ride.
TEST(Missions, CountTheSecondsInALaneFromTheLastChange) {
    Game game("", "Stay_10_Same");
    game.data->timeSurvived = 50;
    missionFamily::begin(game.mission());
    game.data->ResetTimePlayerSurvived();
    EXPECT_FALSE(game.completes(Where::Ride));
    game.data->timeSurvived = 4;
    EXPECT_TRUE(game.completes(Where::Ride));
}

// Counters are shared, and begin anew with a mission: of two, one would be a gift, or never end.
TEST(Missions, OfOneSetCountDifferentThings) {
    Game game("", "");
    const auto known = kindsById();
    std::vector<Mission> all = MissionManager::instance->missions;
    ASSERT_EQ(all.size() % 3, 0u);
    for (std::size_t i = 0; i < all.size(); ++i) {
        const std::span set = std::span(all).subspan(i / 3 * 3, 3);
        for (Mission& mission : set) mission.missionGoal = 4, missionFamily::begin(mission);
        const Kind& kind = *known.at(all[i].id);
        for (int left = kind.needed; left > 0; --left) kind.add(*game.data);
        for (Mission& mission : set) {
            GameManager::instance->gameActive = known.at(mission.id)->where == Where::Ride;
            EXPECT_EQ(missionFamily::isReached(mission), &mission == &all[i]) << mission.id << " beside " << all[i].id;
        }
    }
}
