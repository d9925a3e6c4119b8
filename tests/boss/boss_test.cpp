#include "tests/Ride.h"

#include "app/options.h"
#include "boss/AIBrain.h"
#include "boss/AIMotor.h"
#include "boss/BossDifficultyManager.h"
#include "boss/EnemyProjectile.h"
#include "boss/PortalObject.h"
#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "run/CameraController.h"
#include "run/PlayerAnimation.h"
#include "stage/animator.h"
#include "stage/model.h"
#include "tests/rounds.h"
#include "ui/MessagePopUps.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"

namespace {

// --- On the road ---

// What one sees of him: slim, and low while he slides.
bool isInObstacle(const AIBrain& enemy) {
    const Vector3 feet = enemy.object->position();
    const float height = enemy.get<AIMotor>()->isSliding ? 0.5f : 1.1f;
    const Vector3 low = feet + Vector3(-0.2f, 0.1f, -0.1f), high = feet + Vector3(0.2f, height, 0.1f);
    for (const Object* root : World::current().roots())
        for (const ObstacleObject* obstacle : root->getAllInChildren<ObstacleObject>()) {
            const auto body = obstacle->get<BoxCollider>();
            if (!body || obstacle->GetObstacleType() == ObstacleObject::ObstacleType::NONE) continue;
            const Bounds box = body->bounds();
            bool meets = true;
            for (int axis = 0; axis < 3; ++axis) meets &= box.low[axis] < high[axis] && box.high[axis] > low[axis];
            if (meets) return true;
        }
    return false;
}

TEST(Enemy, GoesAroundWhatLiesOnTheRoad) {
    Ride run{44};   // often has to change lane at the last moment
    run.game->godMode = true;
    run.game->infiniteObjectGenerator->portalRange.target = 1e6f;
    int inside = 0;
    for (int frame = 0; frame < 4 * 3600; ++frame) {
        run.wait(World::frameLength * 1.01);
        inside += isInObstacle(*run.game->enemy);
    }
    EXPECT_GT(run.hero().totalMoveDistance, 4000);
    EXPECT_LE(inside, 2);   // frames
}

TEST(Enemy, ComesCloseWhileTheHeroRushes) {
    Ride run;
    const Object& enemy = *run.game->enemy->object;
    EXPECT_FLOAT_EQ(enemy.position().z, 32);
    run.game->activatePowerUp(PowerUpTypes::SpeedIncrease, true);
    run.wait(4);
    EXPECT_FLOAT_EQ(enemy.position().z, 16);
    run.wait(4);
    EXPECT_FLOAT_EQ(enemy.position().z, 32);
}

// --- The fight ---

// Each run begins before the gate, and the test rider fights it.
struct Fight : Clips, Ride {
    explicit Fight(std::uint64_t seed = 1) : Ride((beginAtTheGate(), seed)) {}
    ~Fight() { readOptions(0, nullptr, {}); }

    static void beginAtTheGate() {
        static char words[][8] = {"test", "--at", "boss", "--rider"};
        static char* all[] = {words[0], words[1], words[2], words[3]};
        readOptions(4, all, {{"at", "PLACE", ""}, {"rider", "", ""}});
    }

    AIBrain& boss() const { return *game->enemy; }

    template<class Condition> double waitUntil(Condition holds, double longest = 90) {
        const double begin = now;
        while (!holds() && now - begin < longest) wait(World::frameLength * 1.01);
        return now - begin;
    }
};

// However near the gate the hero was. Nothing from before it comes along.
TEST(Fight, WaitsForWhoeverFellBeforeTheGate) {
    for (const float metres : {60.f, 30.f, 18.f, 6.f}) {
        SCOPED_TRACE(metres);
        Ride run;
        run.game->godMode = true;
        run.data->UpdateShieldCount(1);
        InfiniteObjectGenerator::instance->portalRange.target = 0;
        const auto wayToGate = [&] {
            for (const PortalObject* gate : InfiniteObjectGenerator::instance->object->getAllInChildren<PortalObject>())
                return gate->object->position().z - run.hero().object->position().z;
            return unlimited;
        };
        while (wayToGate() > metres) run.wait(0.02);
        run.game->gameOver(GameOverType::Wall, true, nullptr, true);
        while (!run.game->isReviveActive) run.wait(0.1);
        run.game->ActivateRevive(true);
        while (wayToGate() > 0) {
            run.wait(0.02);
            EXPECT_FALSE(InGameRightPanel::instance->shieldbtn->isActive());
        }
        run.wait(2.4);
        EXPECT_EQ(run.game->enemy->activeState, AIStates::Battle);
    }
}

std::size_t thrownThings() {
    return InfiniteObjectManager::instance->object->getAllInChildren<EnemyProjectile>().size();
}

TEST(Fight, EndsInEveryRunAndTheRoadGoesOn) {
    int won = 0, lost = 0;
    for (int seed = 1; seed <= rounds("RUNS", 8); ++seed) {
        SCOPED_TRACE(seed);
        Fight run{std::uint64_t(seed)};
        const auto isWon = [&] { return BossDifficultyManager::Instance().bossval == 2; };
        run.waitUntil([&] { return isWon() || !run.game->gameActive; });
        isWon() ? ++won : ++lost;
        ASSERT_TRUE(isWon() || !run.game->gameActive);
        if (!isWon()) continue;
        EXPECT_GE(run.data->levelCoins, LevelDesignHelper::instance->levelDesign.grodokCanvasData.reward);
        run.waitUntil([&] { return !run.game->isBossFightActive; });
        EXPECT_FALSE(run.game->isBossFightActive);
        run.waitUntil([&] { return run.boss().activeState == AIStates::RunFar; }, 20);
        EXPECT_EQ(run.boss().activeState, AIStates::RunFar);
        EXPECT_EQ(run.boss().currentHealth, 5);
    }
    EXPECT_GT(won, lost);
}

TEST(Fight, SaysHowTheBossIsHitUntilHeIs) {
    Fight run;
    run.boss().face = "face_brask";
    run.waitUntil([&] { return run.boss().activeState == AIStates::Battle; });
    ASSERT_TRUE(PopUpMissionNotification::instance);
    EXPECT_EQ(PopUpMissionNotification::instance->picture->sprite, "face_brask");
    EXPECT_EQ(TopLeftPanel::instance->panjaFace->sprite, "face_brask");
    run.waitUntil([&] { return run.boss().currentHealth < run.boss().health; });
    EXPECT_FALSE(PopUpMissionNotification::instance);
}

TEST(Fight, EndsAtNoOtherGate) {
    Fight run;
    run.waitUntil([&] { return run.boss().activeState == AIStates::Battle; });
    for (const StartNodeType type : {StartNodeType::Regular, StartNodeType::FTUE, StartNodeType::PortalExit}) {
        Object* gate = clone(templateNamed("obstacles/portal_exit"));
        gate->get<PortalObject>()->portalType = type;
        gate->setPosition(run.hero().object->position() - Vector3(0, 0, 1));
        run.wait(0.1);
        EXPECT_EQ(run.game->isBossFightActive, type != StartNodeType::PortalExit);
    }
}

// It waits for him beside the boss.
TEST(Fight, WhatFliesBackStrikesAlsoAfterAFall) {
    Fight run;
    run.game->godMode = true;
    run.waitUntil([&] { return run.boss().activeState == AIStates::Battle; });
    EnemyProjectile& ball = EnemyProjectile::Spawn(EnemyAttackTypes::Green);
    ball.SetUp(int(run.hero().currentSlotPosition), 23, 4);
    run.waitUntil([&] { return !ball.comesAtHero(); }, 3);
    const int health = run.boss().currentHealth;
    run.game->gameOver(GameOverType::Wall, true, nullptr, true);
    EnemyProjectile::burstAll();
    while (!run.game->isReviveActive) run.wait(0.1);
    EXPECT_TRUE(ball.object->isActive() && ball.get<Model>()->isEnabled());
    EXPECT_EQ(run.boss().currentHealth, health);
    run.game->ActivateRevive(true);
    run.wait(0.1);
    EXPECT_EQ(run.boss().currentHealth, health - 1);
}

TEST(Fight, ABallThatHeSendsBackEndsNoSlide) {
    Fight run;
    run.waitUntil([&] { return run.boss().activeState == AIStates::Battle; });
    run.hero().slide();
    run.wait(0.1);
    EnemyProjectile& ball = EnemyProjectile::Spawn(EnemyAttackTypes::Green);
    ball.onTriggerEnter(*run.hero().get<CapsuleCollider>());
    run.wait(0.1);
    EXPECT_FALSE(ball.comesAtHero());
    EXPECT_EQ(run.hero().get<Animator>()->state(), "RunSlide1");
}

TEST(Fight, TheLastBlowFreesTheControlsInThreeSeconds) {
    Fight run;
    run.waitUntil([&] { return run.boss().currentHealth == 0; });
    EXPECT_TRUE(run.game->bDisableControlsAfterCollision);
    run.game->pauseGame(true, false, false);   // leaves no lock behind
    run.wait(5);
    run.game->pauseGame(false, false, false);
    const double time = run.waitUntil([&] { return !run.game->bDisableControlsAfterCollision; });
    EXPECT_GT(time, 2);
    EXPECT_LT(time, 3.2);
    EXPECT_EQ(run.boss().activeState, AIStates::FlyAway);
    EXPECT_FALSE(run.hero().panjaAttackMode || run.hero().slowDownWorld);
}

// The finishing move still plays when he may move again: one sees what he does, once.
TEST(Fight, MovesAfterTheLastBlowAreSeenOnce) {
    using Hero = PlayerController;
    const std::pair<void (*)(Hero&), const char*> moves[] = {{[](Hero& hero) { hero.jump(false); }, "RunJump"},
                                                             {[](Hero& hero) { hero.slide(); }, "RunSlide"}};
    for (const auto& [move, pose] : moves) {
        SCOPED_TRACE(pose);
        Fight run;
        run.waitUntil([&] { return run.boss().activeState == AIStates::FlyAway; });
        move(run.hero());
        run.wait(0.1);
        EXPECT_TRUE(run.hero().get<Animator>()->state().starts_with(pose));
        EXPECT_TRUE(TopLeftPanel::instance->rewardAnimation->isActive());
        run.wait(0.9);
        EXPECT_EQ(run.hero().get<Animator>()->state(), "Run");
    }
}

// Retried or left for the menu, in any phase.
TEST(Fight, LeavesNothingToTheNextRun) {
    for (double moment = 1; moment < 36; moment += 2.3) {
        SCOPED_TRACE(moment);
        Fight run;
        run.wait(moment);
        const bool retry = int(moment) % 2 == 0;
        if (!retry) run.game->pauseGame(true, false, false);
        retry ? run.game->restartGame(true) : run.game->backToMainMenu(true);
        if (!retry) run.wait(1), run.game->PlayGame();
        run.waitUntil([&] { return run.game->gameActive; }, 3);
        run.wait(0.3);
        EXPECT_EQ(thrownThings(), 0u);
        EXPECT_EQ(run.boss().activeState, AIStates::RunFar);
        EXPECT_EQ(run.boss().currentHealth, 4);
        EXPECT_EQ(BossDifficultyManager::Instance().bossval, 1);
        EXPECT_FALSE(run.game->isBossFightActive || run.game->bDisableControlsAfterCollision);
        EXPECT_FALSE(run.hero().panjaAttackMode || run.hero().slowDownWorld);
        EXPECT_FALSE(TopLeftPanel::instance->isPanjaAttackActive);
        EXPECT_FALSE(CameraController::instance->galaxy->isActive());
        EXPECT_TRUE(CameraController::instance->defaultCamera->isEnabled());
        run.waitUntil([&] { return run.boss().activeState == AIStates::Battle; }, 15);
        EXPECT_EQ(run.boss().activeState, AIStates::Battle);
    }
}

// --- Its data ---

TEST(Fight, AlwaysLeavesALane) {
    Ride run;
    for (const GrodokAttackNodeData& node : LevelDesignHelper::instance->levelDesign.grodokCanvasData.nodes)
        for (const GrodokAttackPattern& pattern : node.patterns) {
            const auto isSafe = [](EnemyAttackTypes type) {
                return type == EnemyAttackTypes::None || type == EnemyAttackTypes::Green;
            };
            EXPECT_TRUE(isSafe(pattern.left) || isSafe(pattern.mid) || isSafe(pattern.right)) << node.name;
        }
}

TEST(Fight, GetsHarderByItsTable) {
    struct Case {
        std::vector<std::pair<int, int>> rows;   // from that fight on, so many hits
        int fight, health;                       // 0: as before
    };
    const Case cases[] = {
        {{{1, 5}, {3, 8}}, 2, 5}, {{{1, 5}, {3, 8}}, 9, 8}, {{{2, 6}}, 1, 0}, {{{3, 8}, {1, 5}}, 4, 5}, {{}, 1, 0},
    };
    World world;
    BossDifficultyManager& manager = BossDifficultyManager::Instance();
    for (const Case& one : cases) {
        manager.BossData.bossDifficulties.clear();
        for (const auto& [fight, health] : one.rows) {
            BossDifficulty& row = manager.BossData.bossDifficulties.emplace_back();
            row.bossFightNumber = fight, row.health = health;
        }
        manager.bossval = one.fight;
        const BossDifficulty* row = manager.BossFight();
        EXPECT_EQ(row ? row->health : 0, one.health) << one.fight;
    }
}

TEST(Fight, WithoutAnythingToThrowIsNoFight) {
    Ride run;
    LevelDesign design = LevelDesignHelper::instance->levelDesign;
    const LevelDesign::Templates templates = InfiniteObjectManager::instance->templatesForLevel();
    design.grodokCanvasData.nodes[0].patterns.clear();
    design.grodokCanvasData.nodes[5].patterns[0].distance = {4};
    ASSERT_TRUE(design.mend(templates));
    EXPECT_EQ(design.grodokCanvasData.startNodeIndices, std::vector<int>{5});
    EXPECT_EQ(design.grodokCanvasData.nodes[5].patterns[0].distance.size(), 3u);
    EXPECT_FALSE(design.platformCanvasData.portalStartNodeIndices.empty());

    LevelDesign endless = design;
    for (GrodokAttackNodeData& node : endless.grodokCanvasData.nodes)
        for (GrodokAttackPattern& one : node.patterns) one.left = one.mid = one.right = EnemyAttackTypes::SmallRed;
    ASSERT_TRUE(endless.mend(templates));
    EXPECT_TRUE(endless.platformCanvasData.portalStartNodeIndices.empty());

    design.grodokCanvasData.nodes.clear();
    ASSERT_TRUE(design.mend(templates));
    EXPECT_TRUE(design.platformCanvasData.portalStartNodeIndices.empty());
}

}   // namespace
