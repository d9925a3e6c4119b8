#include "game.h"

namespace {

using enum PowerUpTypes;

struct Case {
    PowerUpTypes type;
    float seconds;   // until it ends, at the first level
};

const Case cases[] = {
    {DoubleCoin, 10},    {CoinMagnet, 8},        {Invincibility, 10.1f}, {SpeedIncrease, 5.1f},
    {HeadStart, 5.1f},   {MegaHeadStart, 10.1f}, {Revive, 2.2f},         {MegaCoin, 1},
    {JetPack, 7 + 4.5f}, {HoverBoard, 12},       {Sleigh, 7 + 4.5f},
};

}   // namespace

TEST(PowerUps, LastAsLongAsTheirLevelSays) {
    Ride run;
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    for (const Case& one : cases) {
        SCOPED_TRACE(int(one.type));
        run.game->activatePowerUp(one.type, true);
        run.wait(one.seconds - 0.1);
        EXPECT_TRUE(run.powerUps->isPowerUpActive(one.type));
        run.wait(0.2);
        EXPECT_TRUE(run.powerUps->isPowerUpActive(None));
        run.wait(2.1);
        EXPECT_FALSE(run.hero().blinkPlayer);
        EXPECT_FALSE(run.hero().dronesActive);
        EXPECT_LT(run.hero().object->position().y, 2);
    }
}
