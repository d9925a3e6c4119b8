#include "tests/Track.h"

#include "base/DataManager.h"
#include "base/SyncManager.h"
#include "core/json.h"
#include "missions/MissionManager.h"
#include "run/GameManager.h"
#include "stage/camera.h"
#include "world/FestivalProps.h"
#include "world/ObstacleObject.h"
#include "world/PowerUpObject.h"
#include "world/SceneObject.h"

#include <map>
#include <set>

namespace {

// Everything on and beside the road, with its place.
std::string picture() {
    std::string all;
    for (const InfiniteObject* one : laid<InfiniteObject>()) {
        const Vector3 at = one->object->position();
        all += one->object->name() + " " + std::to_string(at.x) + " " + std::to_string(at.y) + " " +
               std::to_string(at.z) + "\n";
    }
    return all;
}

std::string ridden(std::uint64_t seed) {
    Track track(seed);
    track.ride(60);   // not yet to the boss, whose yard is always the same
    return picture();
}

Json shippedLevel() {
    Json level;
    std::string text;
    World::current().readFile(SyncManager::shippedFiles + std::string("LevelDesign.txt"), text);
    parseJson(text, "LevelDesign.txt", level);
    return level;
}

bool take(const Json& level) {
    LevelDesign design;
    return fromJson(level.dump(), design) && LevelDesignHelper::instance->take(design);
}

RangedSpawnData& portalWindow() { return LevelDesignHelper::instance->levelDesign.rangedSpawnDatas[4]; }

void spoil(Json& part, Random& chance) {
    if (part.is_number_integer() && chance.range(0, 20) == 0) part = chance.range(-2, 400);
    if (part.is_structured())
        for (Json& inner : part) spoil(inner, chance);
}

}   // namespace

TEST(Track, NeverEndsGapsOrOverlaps) {
    for (const std::uint64_t seed : {1, 2, 3}) {
        Track track(seed);
        for (int part = 0; part < 100; ++part) {
            track.ride(3.1f);
            expectWholeRoad();
            if (HasFailure()) return;
        }
    }
}

TEST(Track, TheSameSeedGivesTheSameRide) {
    const std::string first = ridden(7);
    EXPECT_EQ(first, ridden(7));
    EXPECT_NE(first, ridden(9));
}

TEST(Track, BeginsAnewAfterARide) {
    Track track;
    track.ride(100);
    track.restart();
    expectWholeRoad();
    for (const CollidableObject* thing : laid<CollidableObject>()) EXPECT_GT(thing->object->position().z, 17);
    track.ride(100);
    expectWholeRoad();
}

// A rider's own still comes more often than the others.
TEST(Track, BringsWhatAMissionAsksFor) {
    using enum PowerUpTypes;
    Track track;
    MissionManager::instance->activeMissions()[0].id = "Pick_3_Shield";
    InfiniteObjectManager::instance->SetPowerupFrequency(SpeedIncrease, 4);
    std::map<PowerUpTypes, int> count;
    std::set<const PowerUpObject*> before;
    for (int ride = 0; ride < 100; ++ride) {
        track.restart();
        for (int step = 0; step < 60; ++step) {
            track.ride(0.1f, 300);
            std::set<const PowerUpObject*> now;
            for (const PowerUpObject* one : laid<PowerUpObject>())
                if (now.insert(one); !before.contains(one)) ++count[one->powerUpType];
            before = std::move(now);
        }
    }
    const int others = count[DoubleCoin] + count[CoinMagnet] + count[JetPack] + count[Sleigh];
    EXPECT_GT(count[Invincibility], 2 * (others + count[SpeedIncrease]));
    EXPECT_GT(count[SpeedIncrease], others / 2);
    EXPECT_GT(others, 5);
}

// Another district alone would ask the same of him once more.
TEST(Track, BeginsWithOtherObstaclesThanLastTime) {
    Track track;
    std::string last;
    for (int ride = 0; ride < 100; ++ride) {
        track.restart();
        std::string places;
        for (const ObstacleObject* one : laid<ObstacleObject>())
            if (const Vector3 at = one->object->position(); at.z < 70)
                places += std::to_string(int(at.x)) + " " + std::to_string(int(at.z)) + "\n";
        ASSERT_NE(places, "");
        ASSERT_NE(std::exchange(last, places), places);
    }
}

// During a head start nothing stands in his way.
TEST(Track, CanBeCleared) {
    Track track;
    track.ride(20);
    EXPECT_GT(laid<CollidableObject>().size(), 20u);
    track.generator->EnableAllObstacles(false);
    EXPECT_TRUE(laid<CollidableObject>().empty());
    track.ride(20);
    EXPECT_TRUE(laid<CollidableObject>().empty());

    track.generator->FillRoad(70);
    const float hero = PlayerController::instance->object->position().z;
    EXPECT_GE(laid<ObstacleObject>().front()->object->position().z, hero + 70);
    EXPECT_LT(laid<ObstacleObject>().front()->object->position().z, hero + 110);
    track.ride(20);
    EXPECT_GT(laid<CollidableObject>().size(), 20u);
}

// His gate waits until a rocket's road is full again. Once it stands, it stays on an empty one, too.
TEST(Track, LeadsToTheBossAndBack) {
    Track track;
    portalWindow().target = 300;
    const auto gates = [&](const std::string& name) {
        const auto things = laid<CollidableObject>();
        return std::ranges::count_if(things,
                                     [&](const auto* thing) { return thing->object->name().starts_with(name); });
    };
    track.restart();
    track.generator->EnableAllObstacles(false);
    track.ride(60);
    EXPECT_EQ(gates("portal_entry"), 0);
    track.generator->EnableAllObstacles(true);
    for (int i = 0; i < 60 && gates("portal_entry") == 0; ++i) track.ride(1);
    EXPECT_EQ(gates("portal_entry"), 1);
    EXPECT_TRUE(track.generator->portalOpen());
    track.generator->EnableAllObstacles(false);
    EXPECT_EQ(gates("portal_entry"), 1);
    EXPECT_EQ(laid<CollidableObject>().size(), 1u);

    track.generator->EnableAllObstacles(true);   // a hover board's time is up: his yard stays empty
    track.ride(9);
    EXPECT_EQ(laid<CollidableObject>().size(), 1u);

    track.ride(21);
    track.generator->SpawnPortalExit();
    track.ride(5);
    EXPECT_EQ(gates("portal_exit"), 1);
    track.generator->setPortalOpen(false);
    track.generator->EnableAllObstacles(true);
    track.ride(60);
    expectWholeRoad();
}

// Rides begin in many parts of the town, and the light changes with each of them.
TEST(Track, ShowsTheTownInManyLights) {
    Track track;
    std::set<std::string> beginnings;
    std::set<float> lights;
    portalWindow().target = 1e6f;   // not to the boss
    for (int ride = 0; ride < 20; ++ride) {
        track.restart();
        beginnings.insert(track.generator->townAt(0)->place);
    }
    EXPECT_GE(beginnings.size(), 5u);

    track.world.step();
    const Vector3 menu = Daylight::instance->sun;
    for (int part = 0; part < 12; ++part) {
        GameManager::instance->shouldPlayerRun = true;   // the menu comes up meanwhile
        track.ride(12);
        lights.insert(Daylight::instance->sun.x);
    }
    EXPECT_GE(lights.size(), 8u);
    GameManager::instance->shouldPlayerRun = false;
    track.world.step();
    EXPECT_EQ(Daylight::instance->sun, menu);
}

// A thing that was picked up may lie ahead again before its old piece of road has gone.
TEST(Track, ThingsLeaveOnlyWithTheirOwnPieceOfRoad) {
    Track track;
    const auto road = laid<PlatformObject>();
    const Ref<InfiniteObject> coins = InfiniteObjectManager::instance->objectFromPool(0, ObjectType::Coin);
    coins->orient(*road[1], zero, noTurn), coins->activate();
    coins->deactivate();
    coins->orient(*road[2], zero, noTurn), coins->activate();
    road[1]->ClearAllCollidables();
    EXPECT_TRUE(coins->isActive());
    road[2]->ClearAllCollidables();
    EXPECT_FALSE(coins->isActive());
}

TEST(Track, WindowsOfDistance) {
    Track track;
    RangedSpawnData window;
    window.min = window.max = 50;
    track.generator->CurrentMovingDistance = 100;
    EXPECT_FALSE(track.generator->CalculateDistanceLogic(window));
    EXPECT_EQ(window.target, 150);
    track.generator->CurrentMovingDistance = 150;
    EXPECT_FALSE(track.generator->CalculateDistanceLogic(window));
    track.generator->CurrentMovingDistance = 150.5f;
    EXPECT_TRUE(track.generator->CalculateDistanceLogic(window));
    window.UpdateMilestone();
    window.min = 80, window.max = 30;
    track.generator->CalculateDistanceLogic(window);
    EXPECT_EQ(window.target, 180.5f);
}

// A slope in every third piece, and none leads down again.
TEST(Track, StaysNearTheWorldsGroundOnHills) {
    Track track;
    Json level = shippedLevel();
    constexpr int rampUp = 2;
    for (std::size_t i = 0; i < level["platformDatas"].size(); i += 3)
        level["platformDatas"][i]["platformObject"] = rampUp;
    ASSERT_TRUE(take(level));
    portalWindow().target = 1e6f;
    track.restart();
    float highest = 0;
    for (int part = 0; part < 100; ++part) {
        track.ride(3.1f);
        expectWholeRoad();
        highest = std::max(highest, laid<PlatformObject>().front()->object->position().y);
    }
    EXPECT_GT(highest, 1);
    EXPECT_LT(highest, 8);
}

// They are the same for each piece of town; on the bridge they lie along its slope.
TEST(Track, AFestivalsDecorationsStandOnTheGround) {
    Track track;
    portalWindow().target = 1e6f;   // the boss's yard is flat
    track.restart();
    std::set<float> slopes;
    for (int part = 0; part < 100; ++part) {
        track.ride(3.1f);
        for (const SceneObject* town : laid<SceneObject>())
            for (const PlatformObject* road : laid<PlatformObject>()) {
                const Vector3 begin = road->object->position(), size = road->overrideSize;
                if (std::abs(begin.z - town->object->position().z) > 1) continue;
                const float end = town->flags.front()->toWorld(Vector3(0, 0, size.z)).y;
                ASSERT_NEAR(end, begin.y + size.y, 0.05f) << town->object->name();
                slopes.insert(size.y);
            }
    }
    EXPECT_EQ(slopes.size(), 3u);   // up, down, and none
}

TEST(Track, ABannerHangsDuringItsFestivalOnly) {
    Track track;
    for (const Festival today : {Festival::None, Festival::Diwali}) {
        GameManager::instance->activeFestival = today;
        track.restart();
        std::set<Festival> hung;
        for (int part = 0; part < 20; ++part) {
            track.ride(3.1f);
            for (const BannerDisplay* one : laid<BannerDisplay>())
                if (one->banner->isActive()) hung.insert(one->linkedFestival);
        }
        EXPECT_EQ(hung, today == Festival::None ? std::set<Festival>() : std::set{today});
    }
}

TEST(Level, NamesWhereARidesFirstThingsLie) {
    Track track;
    Json level = shippedLevel();
    for (Json& window : level["rangedSpawnDatas"]) window["target"] = 150;
    ASSERT_TRUE(take(level));
    for (int ride = 0; ride < 2; ++ride) {
        track.restart();
        EXPECT_FALSE(track.generator->portalOpen());
        while (!track.generator->portalOpen()) track.ride(0.1f);
        EXPECT_GE(track.generator->CurrentMovingDistance, 150);
        EXPECT_LT(track.generator->CurrentMovingDistance, 150 + 500);   // a node's length
    }
}

TEST(Level, WithoutALessonBeginsWithAnOrdinaryRide) {
    Track track;
    settings().set("tutorial", 1);
    LevelDesign level = LevelDesignHelper::instance->levelDesign;
    for (PlatformGroupNodeData& node : level.platformCanvasData.nodes)
        if (node.nodetype == PlatformNodeType::FTUE) node.platforms.clear();
    ASSERT_TRUE(LevelDesignHelper::instance->take(level));
    GameManager& game = *GameManager::instance;
    game.backToMainMenu(false);
    track.wait(1);
    EXPECT_TRUE(DataManager::instance->getTutorialState());   // the menu is a newcomer's
    track.WholeGame::ride();
    EXPECT_FALSE(game.showTutorial);
    EXPECT_FALSE(DataManager::instance->getTutorialState());
}

TEST(Level, WithoutATrackInItIsRefused) {
    Track track;
    const Json whole = shippedLevel();
    for (const char* part :
         {"/platformDatas", "/rangedSpawnDatas", "/platformCanvasData/nodes", "/platformCanvasData/startNodeIndices"}) {
        Json level = whole;
        level[Json::json_pointer(part)] = Json::array();
        track.quiet = true;
        EXPECT_FALSE(take(level)) << part;
    }
    track.ride(60);
    expectWholeRoad();
}

TEST(Level, WithoutAnyTheRoadIsEmpty) {
    Track track;
    track.quiet = true;
    track.world.addFile(SyncManager::shippedFiles + std::string("LevelDesign.txt"), "");
    LevelDesignHelper::instance->onCreate();
    track.restart();
    track.ride(60);
    expectWholeRoad();
    EXPECT_TRUE(laid<CollidableObject>().empty());
}

// Whatever numbers a server sends, the hero has a road.
TEST(Level, WithWrongNumbersIsARoadOrRefused) {
    Random chance(5);
    int taken = 0;
    for (int round = 0; round < 20; ++round) {
        Track track{std::uint64_t(round)};
        track.quiet = true;
        Json level = shippedLevel();
        spoil(level, chance);
        taken += take(level);
        track.restart();
        track.ride(60);
        expectWholeRoad();
        if (HasFailure()) return;
    }
    EXPECT_GT(taken, 0);
}
