#include "tests/Ride.h"

#include "picture/pose.h"
#include "run/ChaseController.h"
#include "run/HitRules.h"
#include "run/PlayerAnimation.h"
#include "stage/clip_player.h"
#include "stage/stage.h"
#include "world/MovingObstacleObject.h"
#include "world/ObstacleObject.h"

#include <functional>

namespace {

using Type = ObstacleObject::ObstacleType;

// Obstacle 0.2 m before him, in the middle; each case changes what it is about.
Contact headOn() { return {.type = Type::MUST_AVOID, .obstacle = {0, 0, 0.2f}, .insideX = true, .insideZ = true}; }

struct RuleCase {
    const char* name;
    void (*change)(Contact& contact);
    HitKind kind;
    int push;
    bool staggers;
};

const RuleCase rules[] = {
    {"head-on", [](Contact&) {}, HitKind::Crash, 0, false},
    {"corner on the left", [](Contact& c) { c.obstacle.x = -0.9f, c.insideX = false; }, HitKind::Stumble, 1, true},
    {"corner on the right", [](Contact& c) { c.obstacle.x = 0.9f, c.insideX = false; }, HitKind::Stumble, -1, true},
    {"corner, already leaving it", [](Contact& c) { c.obstacle.x = 0.9f, c.insideX = false, c.strafeTarget = -2.2f; },
     HitKind::Stumble, 0, true},
    {"beside the middle, but within the hard part", [](Contact& c) { c.obstacle.x = 0.45f; }, HitKind::Crash, 0, false},
    {"low one, its corner", [](Contact& c) { c.type = Type::JUMP_ONLY, c.obstacle.x = 0.9f, c.insideX = false; },
     HitKind::Stumble, -1, true},
    {"low one, clipped from above",
     [](Contact& c) { c.type = Type::JUMP_ONLY, c.jumping = true, c.hero.y = 0.5f, c.insideZ = false; },
     HitKind::Stumble, 0, true},
    {"low one, jumped too late",
     [](Contact& c) { c.type = Type::JUMP_ONLY, c.jumping = true, c.hero.y = -0.6f, c.insideZ = false; },
     HitKind::Crash, 0, false},
    {"low one, landed upon", [](Contact& c) { c.type = Type::JUMP_SLIDE, c.jumping = true, c.hero.y = 0.5f; },
     HitKind::Crash, 0, false},
    {"tall one, in a jump", [](Contact& c) { c.jumping = true, c.hero.y = 0.5f, c.insideZ = false; }, HitKind::Crash, 0,
     false},
    {"water, its corner in a jump",
     [](Contact& c) {
         c.type = Type::JUMP_ONLY, c.water = c.jumping = true, c.insideX = c.insideZ = false;
         c.obstacle.x = 0.9f, c.hero.y = -0.6f;
     },
     HitKind::Splash, 0, true},
    {"a corner soon after another",
     [](Contact& c) { c.obstacle.x = 0.9f, c.insideX = false, c.soonAfterAnother = true; }, HitKind::Crash, -1, false},
    {"a third one", [](Contact& c) { c.obstacle.x = 0.9f, c.insideX = false, c.soonAfterAnother = c.pushed = true; },
     HitKind::Crash, 0, false},
};

enum class Result { Nothing, Stumble, Crash, BoardBreaks, ShieldBreaks };

struct Stance {
    const char* name;
    void (*take)(Ride& ride);
    float aside;                     // where the obstacle stands
    std::array<Result, 4> results;   // of a low one, a beam, a bar at half height, a tall one
};

constexpr Result none = Result::Nothing, crash = Result::Crash, stumble = Result::Stumble;
constexpr std::array<Result, 4> all(Result result) { return std::array{result, result, result, result}; }
template<PowerUpTypes type> void with(Ride& ride) { ride.game->activatePowerUp(type, true); }

const Stance stances[] = {
    {"riding", [](Ride&) {}, 0, all(crash)},
    {"sliding", [](Ride& ride) { ride.hero().slide(); }, 0, {crash, none, none, crash}},
    {"high in a jump", [](Ride& ride) { ride.hero().jump(false), ride.wait(0.3); }, 0, {none, crash, none, crash}},
    {"jumping too late",
     [](Ride& ride) { ride.hero().jump(false), ride.wait(0.05); },
     0,
     {crash, crash, stumble, crash}},
    {"changing lane", [](Ride&) {}, 0.8f, all(stumble)},
    {"on the board", [](Ride& ride) { ride.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard); }, 0,
     all(Result::BoardBreaks)},
    {"shielded", with<PowerUpTypes::Invincibility>, 0, all(Result::ShieldBreaks)},
    {"faster than all", with<PowerUpTypes::SpeedIncrease>, 0, all(none)},
    {"just revived", with<PowerUpTypes::Revive>, 0, all(none)},
    {"flying", [](Ride& ride) { ride.game->activatePowerUp(PowerUpTypes::JetPack, true), ride.wait(1); }, 0, all(none)},
    {"blinking", [](Ride& ride) { ride.hero().ActivatePlayerBlink(); }, 0, all(none)},
};
const char* const kinds[] = {"obstacles/barrier", "obstacles/pipe", "obstacles/ladder", "obstacles/letter_box"};

Result touch(Ride& ride, const char* kind, float aside) {
    const bool board = ride.hero().IsHoverboardActive,
               shield = ride.powerUps->isPowerUpActive(PowerUpTypes::Invincibility);
    const int crashes = ride.data->getCollisionCount();
    const auto obstacle = clone(templateNamed(kind))->get<ObstacleObject>();
    const Vector3 hero = ride.hero().object->position();
    obstacle->object->setPosition({hero.x + aside, -0.8f, hero.z + 0.7f});
    ride.wait(0.05);
    obstacle->object->destroy();
    if (board && !ride.hero().IsHoverboardActive) return Result::BoardBreaks;
    if (shield && !ride.powerUps->isPowerUpActive(PowerUpTypes::Invincibility)) return Result::ShieldBreaks;
    if (ride.data->getCollisionCount() > crashes) return Result::Crash;
    return ride.hero().isStumbling ? Result::Stumble : Result::Nothing;
}

}   // namespace

TEST(Hits, AreJudgedByWhereAndHow) {
    const GameManager game{};
    for (const RuleCase& one : rules) {
        SCOPED_TRACE(one.name);
        Contact contact = headOn();
        one.change(contact);
        const Verdict verdict = judge(contact, {game.minRightDistanceForStumble, game.minHeightForJumpStumble});
        EXPECT_EQ(verdict.kind, one.kind);
        EXPECT_EQ(verdict.push, one.push);
        EXPECT_EQ(verdict.staggers, one.staggers);
    }
}

TEST(Hits, DependOnWhatHeDoes) {
    for (const Stance& pose : stances) {
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        for (std::size_t kind = 0; kind < std::size(kinds); ++kind) {
            ride.game->restartGame(true);
            ride.wait(2);
            pose.take(ride);
            EXPECT_EQ(touch(ride, kinds[kind], pose.aside), pose.results[kind]) << pose.name << ", " << kinds[kind];
        }
    }
}

// Whatever he was about to do. He comes to rest on the road, before the thing.
TEST(Hits, ThatEndARunThrowHimDown) {
    const std::array<void (*)(PlayerController&), 3> moves{
        [](PlayerController& hero) { hero.changeSlots(true); },
        [](PlayerController& hero) { hero.changeSlots(true), hero.playerAnimation->Stumble(); },
        [](PlayerController& hero) { hero.jump(false), hero.changeSlots(true); }};
    for (const auto& move : moves) {
        SCOPED_TRACE(&move - moves.data());
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        ride.game->chaseController->approach();
        ride.wait(0.5);   // whatever has lifted him is gone
        const Vector3 before = ride.hero().object->position();
        move(ride.hero());
        ride.wait(0.05);
        EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
        ride.wait(1);
        EXPECT_EQ(ride.hero().get<Animator>()->state(), "BackwardDeath");
        const Vector3 after = ride.hero().object->position();
        EXPECT_NEAR(after.y, before.y, 0.01f);
        EXPECT_NEAR(after.z, before.z - ride.hero().recoil, 0.01f);
    }
}

// Whoever turns aside too late neither lies nor rides in what stands there, also if he has scraped it before.
TEST(Hits, KeepHimOutOfTheBusBeside) {
    struct {
        double late;
        bool endsTheRun;
    } const cases[] = {{0.05, false}, {0.05, true}, {0.15, true}};
    for (const auto& [late, endsTheRun] : cases) {
        SCOPED_TRACE(late);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        if (endsTheRun) ride.game->chaseController->approach();
        clone(templateNamed("obstacles/bus"))->setPosition({-2.2f, -0.8f, ride.hero().object->position().z});
        ride.hero().changeSlots(false);
        ride.wait(late);
        EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
        EXPECT_EQ(ride.game->gameActive, !endsTheRun);
        ride.wait(1);
        EXPECT_NEAR(ride.hero().object->position().x, 0, 0.01f);
    }
}

TEST(Hits, BetweenTwoThingsThrowHimFartherBack) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    PlayerController& hero = ride.hero();
    hero.changeSlots(true);
    ride.wait(0.15);
    ride.game->gameActive = false;
    const float z = hero.object->position().z;
    for (const float x : {0.f, 2.2f}) clone(templateNamed("obstacles/letter_box"))->setPosition({x, -0.8f, z});
    hero.fall();
    ride.wait(1);
    EXPECT_LT(hero.object->position().z, z - 1.5f);
}

// He tumbles over a low thing while he changes lane, and something tall stands in the other one.
TEST(Hits, HeTumblesIntoTheLaneThatTheLowThingLeaves) {
    for (const float low : {0.f, 2.2f}) {
        SCOPED_TRACE(low);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        ride.game->chaseController->approach();
        PlayerController& hero = ride.hero();
        hero.changeSlots(true);
        ride.wait(0.13);
        const auto barrier = clone(templateNamed("obstacles/barrier"))->get<ObstacleObject>();
        barrier->object->setPosition({low, -0.8f, hero.object->position().z});
        ride.game->gameOver(GameOverType::JumpObstacle, true, barrier.get(), true);
        ride.wait(1);
        EXPECT_NEAR(hero.object->position().x, low, 0.1f);
    }
}

// A scrape leads him back beside it, also when he wanted to cross its lane, and whoever turns there again before he can
// have seen it. If he does so later, he crashes.
TEST(Hits, NobodyRidesInsideABus) {
    for (const auto& [again, swipes] : {std::pair(0.15, 1), {0.25, 1}, {0.15, 2}, {0.3, 2}}) {
        SCOPED_TRACE(std::to_string(swipes) + " after " + std::to_string(again));
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        PlayerController& hero = ride.hero();
        hero.changeSlots(false);
        ride.wait(1);
        clone(templateNamed("obstacles/bus"))->setPosition({0, -0.8f, hero.object->position().z});
        for (int lanes = 0; lanes < 2; ++lanes) hero.changeSlots(true);
        ride.wait(again);
        for (int lanes = 0; lanes < swipes; ++lanes) hero.changeSlots(true);
        ride.wait(0.35);
        EXPECT_EQ(hero.currentSlotPosition, SlotPosition::Left);
        EXPECT_TRUE(ride.game->gameActive);
        hero.changeSlots(true);
        ride.wait(0.3);
        EXPECT_FALSE(ride.game->gameActive);
    }
}

// Where two vehicles stand bumper to bumper, one swipe touches both.
TEST(Hits, AQueueIsScrapedOnce) {
    for (const float joint : {2.1f, 3.3f, 4.5f}) {   // metres ahead, as he sets out
        SCOPED_TRACE(joint);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        const float z = ride.hero().object->position().z + joint;
        for (const float way : {-2.9f, 2.9f})
            clone(templateNamed("obstacles/bus"), ride.road()->object)->setPosition({2.2f, -0.8f, z + way});
        ride.hero().changeSlots(true);
        ride.wait(0.5);
        EXPECT_TRUE(ride.hero().isStumbling && ride.game->gameActive);
        EXPECT_EQ(ride.hero().currentSlotPosition, SlotPosition::Center);
    }
}

// Also right after a scrape: he jumped a little late.
TEST(Hits, WhoRidesIntoABusBehindALowThingCrashes) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const float z = ride.hero().object->position().z + 2;
    clone(templateNamed("obstacles/manhole"), ride.road()->object)->setPosition({0, -0.8f, z});
    clone(templateNamed("obstacles/bus"), ride.road()->object)->setPosition({0, -0.8f, z + 6});
    ride.hero().jump(false);
    ride.wait(0.2);
    EXPECT_TRUE(ride.hero().isStumbling);
    ride.wait(0.6);
    EXPECT_FALSE(ride.game->gameActive);
}

TEST(Hits, AScrapeLeavesHimInHisSlide) {
    Clips clips;
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.hero().slide();
    ride.wait(0.1);
    EXPECT_EQ(touch(ride, kinds[3], 0.8f), Result::Stumble);
    ride.wait(0.1);
    EXPECT_EQ(ride.hero().get<Animator>()->state(), "RunSlide1");
}

TEST(Hits, ATrampolineThrowsWhoJumpsOntoIt) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.hero().jump(false);
    ride.wait(0.5);
    clone(templateNamed("obstacles/trampoline"))->setPosition({0, -0.81f, ride.hero().object->position().z});
    ride.interface.perform("up");   // too early
    ride.wait(0.8);
    EXPECT_GT(ride.hero().object->position().y, 2);
}

TEST(Hits, ATrampolineLeavesWhoHasFallenOntoIt) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.game->chaseController->approach();
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    clone(templateNamed("obstacles/trampoline"))->setPosition({0, -0.81f, ride.hero().object->position().z});
    ride.wait(0.4);
    EXPECT_LT(ride.hero().object->position().y, 0);
}

TEST(Hits, WaterSplashesWhileHeFallsInInEachLane) {
    for (const SlotPosition lane : {SlotPosition::Left, SlotPosition::Center}) {
        SCOPED_TRACE(int(lane));
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        ride.game->chaseController->approach();
        if (lane == SlotPosition::Left) ride.hero().changeSlots(false);
        ride.wait(0.5);
        EXPECT_EQ(touch(ride, "obstacles/OBS_WaterDrop", 0), Result::Crash);
        EXPECT_FALSE(ride.hero().waterSplash->isActive());
        ride.wait(0.4);
        EXPECT_TRUE(ride.hero().waterSplash->isActive());
    }
}

// It costs him his speed and ends his slide, and what stands beside belongs to the same blow.
TEST(Hits, TheFirstCrashHurts) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const float speed = ride.hero().forwardSpeed;
    ride.hero().slide();
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    EXPECT_EQ(ride.hero().forwardSpeed, 0);
    EXPECT_FALSE(ride.hero().isSliding);
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Nothing);
    ride.wait(2);
    EXPECT_GE(ride.hero().forwardSpeed, speed);
    EXPECT_TRUE(ride.game->gameActive);
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    EXPECT_FALSE(ride.game->gameActive);
}

// Nobody rides through a thing that stands there whole, nor does one fly apart unheard.
TEST(Hits, WhatHeRidesThroughFliesApart) {
    struct {
        const char* name;
        void (*protect)(Ride& ride);
    } const cases[] = {
        {"right after a crash", [](Ride& ride) { EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash); }},
        {"faster than all", with<PowerUpTypes::SpeedIncrease>},
        {"blinking", [](Ride& ride) { ride.hero().ActivatePlayerBlink(); }},
        {"faster than all, on the board",
         [](Ride& ride) { ride.hero().ActivateHoverBoard(true), with<PowerUpTypes::SpeedIncrease>(ride); }},
    };
    for (const auto& [name, protect] : cases) {
        SCOPED_TRACE(name);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        protect(ride);
        const bool board = ride.hero().IsHoverboardActive;
        const auto next = clone(templateNamed(kinds[0]))->get<ObstacleObject>();
        next->object->setPosition(ride.hero().object->position() + forward * 0.7f);
        ride.wait(0.05);
        EXPECT_FALSE(next->collideWithPlayer);
        EXPECT_TRUE(std::ranges::any_of(AudioManager::instance->soundEffectsAudio,
                                        [](const auto& player) { return player->sound.name().ends_with("Crash"); }));
        EXPECT_EQ(ride.hero().IsHoverboardActive, board);
    }
}

// While the neighbour is close, one lane beside him stays free; his own doesn't.
TEST(Hits, TheFirstCrashLeavesRoom) {
    Ride ride;
    const auto ahead = [&](float lane) {
        int count = 0;
        for (const ObstacleObject* thing :
             InfiniteObjectGenerator::instance->object->getAllInChildren<ObstacleObject>()) {
            const Vector3 way = thing->object->position() - ride.hero().object->position();
            count += std::abs(way.x - lane * 2.2f) < 1 && way.z > 40 && way.z < 100;
        }
        return count;
    };
    while (ahead(0) == 0 || ahead(1) == 0) ride.hero().ActivatePlayerBlink(), ride.wait(0.1);
    ride.hero().DeActivatePlayerBlink(0);
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    EXPECT_EQ(ahead(1), 0);
    EXPECT_GT(ahead(0), 0);
}

// The neighbour comes near after the first crash; the second one ends the run, and its coins are booked.
TEST(Hits, EndARunAndBookIt) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.data->addToCoins(37);
    ride.wait(8);
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    EXPECT_TRUE(ride.game->gameActive);
    ride.wait(1.5);
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    EXPECT_FALSE(ride.game->gameActive);
    ride.wait(3.1);
    EXPECT_TRUE(ride.game->isReviveActive);

    ride.game->currReqTokens = 1;
    ride.game->ActivateRevive(false);
    EXPECT_TRUE(ride.game->gameActive);
    EXPECT_EQ(ride.data->GetReviveCount(), 4);
    for (int crashes = 0; crashes < 2; ++crashes) {
        ride.wait(2.5);
        touch(ride, kinds[3], 0);
    }
    EXPECT_FALSE(ride.game->gameActive);
    ride.wait(6.2);
    EXPECT_FALSE(ride.game->isReviveActive);
    EXPECT_GE(ride.data->getLevelCoins(), 37);   // some lay on his way
    EXPECT_EQ(ride.data->GetTotalCoins(), ride.data->getLevelCoins());
}

// Low down he is lifted onto it, higher up he scrapes along and is back in his lane: never inside, never with a leap.
TEST(Hits, ARampHasSides) {
    for (const float ahead : {1.f, 0.f, -1.f, -2.f, -3.f}) {   // its foot, as he sets out
        SCOPED_TRACE(ahead);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        PlayerController& hero = ride.hero();
        const Vector3 place = hero.object->position();
        clone(templateNamed("obstacles/truck"), ride.road()->object)->setPosition({2.2f, -0.81f, place.z + ahead});
        hero.changeSlots(true);
        float last = place.y;
        for (int frame = 0; frame < 40; ++frame) {
            ride.wait(World::frameLength);
            EXPECT_LT(hero.object->position().y - last, 0.6f);
            last = hero.object->position().y;
        }
        EXPECT_TRUE(last > 0.5f || hero.object->position().x < 0.3f);
        EXPECT_TRUE(ride.game->gameActive);
    }
}

// A truck is too heavy to fly apart: it turns back whom nothing hurts, and carries him if he comes up its ramp.
TEST(Hits, NobodyRidesInsideATruck) {
    struct {
        const char* name;
        void (*protect)(Ride& ride);
    } const cases[] = {
        {"faster than all", with<PowerUpTypes::SpeedIncrease>},
        {"shielded", with<PowerUpTypes::Invincibility>},
        {"on the board", [](Ride& ride) { ride.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard); }},
    };
    for (const auto& [name, protect] : cases) {
        SCOPED_TRACE(name);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        PlayerController& hero = ride.hero();
        protect(ride);
        ride.wait(1);
        const Ref<Object> truck = clone(templateNamed("obstacles/truck"), ride.road()->object);
        const auto standAt = [&](float x, float ahead) {
            truck->setPosition({x, -0.81f, hero.object->position().z + ahead});
        };
        for (int swipes = 0; swipes < 2; ++swipes) {   // the second one while he blinks
            standAt(2.2f, -4);
            hero.changeSlots(true);
            ride.wait(0.25);
            EXPECT_EQ(hero.currentSlotPosition, SlotPosition::Center);
        }
        standAt(0, 10);
        while (truck->position().z > hero.object->position().z - 6) ride.step();
        EXPECT_GT(hero.object->position().y, 1);
        EXPECT_EQ(hero.currentSlotPosition, SlotPosition::Center);
    }
}

// Its truck may be gone, and the first crash doesn't end the run.
TEST(Hits, ACrashIntoAQueueBusEndsBesideIt) {
    for (const float lane : {-1.f, 0.f, 1.f}) {
        SCOPED_TRACE(lane);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        PlayerController& hero = ride.hero();
        hero.changeSlots(SlotPosition(int(lane)), true);
        ride.wait(1);
        const Ref<Object> bus = clone(templateNamed("obstacles/queue_bus"), ride.road()->object);
        bus->setPosition({2.2f * lane, -0.81f, hero.object->position().z + 6});
        ride.wait(1);
        EXPECT_EQ(ride.data->getCollisionCount(), 1);
        EXPECT_TRUE(ride.game->gameActive);
        EXPECT_GT(std::abs(hero.object->position().x - bus->position().x), 1.3f);
    }
}

// A tap that was meant for the ride doesn't pay, nor does it give up.
TEST(Hits, TheOfferTakesTouchesAfterAMoment) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.game->chaseController->approach();
    EXPECT_EQ(touch(ride, kinds[3], 0), Result::Crash);
    while (!ride.game->isReviveActive) ride.wait(0.02);
    ride.wait(0.3);
    ride.interface.touches.tap({360, 400});
    ride.wait(0.2);
    EXPECT_FALSE(ride.game->gameActive);
    ride.wait(0.3);
    ride.interface.touches.tap({360, 400});
    ride.wait(0.2);
    EXPECT_TRUE(ride.game->gameActive);
}

TEST(Hits, TheBoardTakesAFallIntoWater) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    for (const bool onBoard : {true, false}) {
        if (onBoard) ride.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);
        const Vector3 hero = ride.hero().object->position();
        clone(templateNamed("obstacles/canal"), ride.road()->object)->setPosition({0, -0.81f, hero.z + 4});
        ride.wait(1);
        EXPECT_EQ(ride.game->gameActive, onBoard);
        EXPECT_FALSE(ride.hero().IsHoverboardActive);
        ride.wait(2);   // until he can be hurt again
    }
}

TEST(Hits, WhoLandsInACanalSinksInIt) {
    for (const float beyondItsMiddle : {-1.f, 1.f}) {
        SCOPED_TRACE(beyondItsMiddle);
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        const Ref<Object> canal = clone(templateNamed("obstacles/canal"), ride.road()->object);
        canal->setPosition({0, -0.81f, ride.hero().object->position().z - beyondItsMiddle});
        ride.wait(1);
        EXPECT_FALSE(ride.game->gameActive);
        EXPECT_NEAR(ride.hero().object->position().z, canal->position().z, 0.2f);
    }
}

// Whoever waits for the hero goes on waiting.
TEST(Hits, APauseSetsNothingInMotion) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const auto taxi = clone(templateNamed("obstacles/taxi"), ride.road()->object)->get<MovingObstacleObject>();
    const auto way = [&] { return taxi->object->position().z - ride.hero().object->position().z; };
    taxi->object->setPosition({0, -0.81f, ride.hero().object->position().z + 100});
    for (const bool drives : {false, true}) {
        while (drives && way() > 50) ride.wait(0.02);
        ride.game->pauseGame(true, false, false);
        ride.wait(1);
        ride.game->pauseGame(false, false, false);
        ride.wait(0.1);
        EXPECT_EQ(taxi->fall() == ObstacleObject::Fall::Up, drives);   // what moves throws him up
    }
}

// Obstacles are used again and again: no child may meet the splinters of the last one.
TEST(Hits, WhatWasHitIsWholeWhenItComesBack) {
    engine::Stage stage("assets");
    Ride ride;
    for (const char* name : {"obstacles/pots", "obstacles/barrier", "obstacles/awning"}) {
        Object* object = engine::clone(engine::templateNamed(name));
        object->setActive(true);
        ride.wait(0.1);
        const auto player = object->get<engine::ClipPlayer>();
        const auto whole = player->pose()->bones;
        object->get<ObstacleObject>()->obstacleAttacked();
        for (int i = 0; i < 50; ++i) ride.wait(0.05), player->pose();   // as if it were drawn
        EXPECT_NE(player->pose()->bones, whole) << name;
        object->get<ObstacleObject>()->deactivate();
        object->setActiveWithChildren(true);
        ride.wait(0.1);
        EXPECT_EQ(player->pose()->bones, whole) << name;
    }
}

// He may be below by then.
TEST(Hits, WhatFliesUpNeverComesDown) {
    engine::Stage stage("assets");
    Ride ride;
    for (const char* name : {"obstacles/bus", "obstacles/scaffold"}) {
        const auto thing = clone(templateNamed(name))->get<ObstacleObject>();
        const auto height = [&] { return thing->get<ClipPlayer>()->pose()->bones.front()[1].w; };
        thing->obstacleAttacked();
        for (int i = 0; i < 50; ++i) ride.wait(0.05), height();   // as if it were drawn
        EXPECT_GT(height(), 20) << name;
    }
}

// A breaking shield reaches henchmen who are still to cast their spell.
TEST(Hits, WhoIsBowledOverFromAfarStaysDown) {
    Clips clips;
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    const Ref<Object> henchman = clone(templateNamed("obstacles/vesko"), ride.road()->object);
    henchman->setPosition({0, -0.81f, ride.hero().object->position().z + 30});
    ride.wait(0.1);
    henchman->get<ObstacleObject>()->obstacleAttacked();
    while (henchman->position().z > ride.hero().object->position().z) ride.step();
    EXPECT_EQ(henchman->get<Animator>()->state(), "Fall");

    henchman->get<ObstacleObject>()->deactivate();   // until he is laid on the road again
    henchman->setActiveWithChildren(true);
    henchman->setPosition({0, -0.81f, ride.hero().object->position().z + 19});
    ride.wait(0.1);
    EXPECT_EQ(henchman->get<Animator>()->state(), "CastSpell");
}

// Nobody could avoid the second of two vehicles after the first.
TEST(Hits, AQueueIsForgivenAsOne) {
    Ride ride;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    while (ride.game->chaseController->isVisible()) ride.wait(0.1);
    const Vector3 hero = ride.hero().object->position();
    for (const float way : {5.f, 10.8f})
        clone(templateNamed("obstacles/bus"), ride.road()->object)->setPosition({hero.x, -0.8f, hero.z + way});
    const int crashes = ride.data->getCollisionCount();
    ride.wait(2);
    EXPECT_EQ(ride.data->getCollisionCount(), crashes + 1);
    EXPECT_TRUE(ride.game->gameActive);
}
