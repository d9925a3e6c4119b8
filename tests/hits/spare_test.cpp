// What no clip or scene of today calls for is there for those of tomorrow.
#include "tests/Ride.h"

#include "spare/ClipCalls.h"
#include "spare/Weapons.h"
#include "world/ObstacleObject.h"

TEST(Spare, ClipsMoveTheHero) {
    Ride run;
    Object& hero = *run.hero().object;
    hero.add<RiderCalls>();
    run.hero().slowDownWorld = true;
    hero.send("ResetSlow");
    EXPECT_FALSE(run.hero().slowDownWorld);

    run.powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);
    hero.send("EnableHoverBoard", 0);
    EXPECT_FALSE(run.hero()._HoverBoard->isActive());
    hero.send("PlayCatchAnimation");
    EXPECT_EQ(run.hero().get<Animator>()->get("HoldonCatch"), 1);
}

// A pause doesn't count, and a new ride forgets what was about to be fired.
TEST(Spare, ShotsBreakWhatCanBeDestroyed) {
    Ride run;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    Object* ball = makeObject("Ball");
    ball->setLayer(layerNamed("MovingObstacle"));   // meets obstacles
    ball->add<ProjectileObject>()->speed = 60, ball->get<ProjectileObject>()->destroyDistance = 100;
    auto* body = ball->add<SphereCollider>();
    body->isTrigger = true, body->radius = 0.5f;
    ball->setActive(false);
    auto* gun = run.hero().object->add<ProjectileManager>();
    gun->projectileTemplate = ball, gun->fireDelay = 0.2f, gun->spawnPositionOffset = {0, 1, 1};
    for (const bool breaks : {true, false}) {
        const auto box = clone(templateNamed("obstacles/letter_box"))->get<ObstacleObject>();
        box->isDestructible = breaks;
        box->object->setPosition(run.hero().object->position() + forward * 40.f);
        gun->fire();
        run.game->pauseGame(true, false, false);
        run.wait(1);
        run.game->pauseGame(false, false, false);
        EXPECT_TRUE(box->collideWithPlayer);
        run.wait(1);
        EXPECT_EQ(box->collideWithPlayer, !breaks);
        box->object->destroy();
    }
}
