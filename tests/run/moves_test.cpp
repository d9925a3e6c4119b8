// Jump, slide, roof, edge and lane change take as long and go as far as game/world/design/ride.py says, within a frame.
#include "core/world.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

constexpr float road = -0.81f;

// A hero in a run, on a plate that each test lifts and lowers below him.
struct Ride {
    World world{{.seed = 1, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }}};
    Ref<PlayerController> hero;
    Ref<Object> plate;

    Ride() {
        world.loadScene("Main");
        until([] { return GameManager::instance->gameActive; });
        hero = PlayerController::instance;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        plate = makeObject("Plate");
        plate->setLayer(layerNamed("Platform"));
        plate->add<PlatformObject>();
        auto* box = plate->add<BoxCollider>();
        box->size = {20, 0.2f, 20}, box->center = {0, -0.1f, 0};
        lift(0);
        for (int frame = 0; frame < 60; ++frame) world.step();
    }

    template<class Condition> void until(Condition condition) {
        for (int frame = 0; frame < 300 && !condition(); ++frame) world.step();
        ASSERT_TRUE(condition());
    }

    // A hair above the road, so that it is the plate that counts.
    void lift(float height) { plate->setPosition({0, road + 0.001f + height, hero->object->position().z}); }
    float height() const { return hero->object->position().y - road; }
};

struct Case {
    const char* name;
    int jumpAt, slideAt;          // frames; -1: never
    float (*ground)(int frame);   // its height
    float highest;
    int leaves, lands;   // the first frame in the air, and the first one back on the ground
    int low;             // frames with his head down
};

float flat(int) { return 0; }

const Case cases[] = {
    {"jump", 5, -1, flat, 1.79f, 5, 46, 0},
    {"slide", -1, 5, flat, 0, -1, -1, 44},
    {"slide in the air", 5, 25, flat, 1.79f, 5, 32, 44},
    {"roof, met while he rises", 5, -1, [](int frame) { return frame < 12 ? 0 : 1.2f; }, 1.2f, 5, 12, 0},
    {"roof, met from above", 5, -1, [](int frame) { return frame < 25 ? 0 : 1.2f; }, 1.79f, 5, 37, 0},
    {"edge", -1, -1, [](int frame) { return frame < 10 ? 2.6f : 0; }, 2.6f, 10, 22, 0},
};

}   // namespace

TEST(Moves, LastAndReachAsDesigned) {
    Ride ride;
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        ride.lift(one.ground(0));
        ride.hero->object->setPosition({0, road + one.ground(0), ride.hero->object->position().z});
        ride.world.step(), ride.world.step();
        float highest = 0;
        int leaves = -1, lands = -1, low = 0;
        for (int frame = 0; frame < 90; ++frame) {
            ride.lift(one.ground(frame));
            if (frame == one.jumpAt) ride.hero->jump(false);
            if (frame == one.slideAt) ride.hero->slide();
            ride.world.step();
            highest = std::max(highest, ride.height());
            if (ride.hero->inAir() && leaves < 0) leaves = frame;
            if (!ride.hero->inAir() && leaves >= 0 && lands < 0) lands = frame;
            low += ride.hero->get<CapsuleCollider>()->height < 1;
        }
        EXPECT_NEAR(highest, one.highest, 0.02f);
        EXPECT_NEAR(leaves, one.leaves, 1);
        EXPECT_NEAR(lands, one.lands, 1);
        EXPECT_NEAR(low, one.low, 1);
        EXPECT_NEAR(ride.height(), one.ground(90), 0.01f);
    }
}

TEST(Moves, LaneChangeEndsExactlyOnTheLane) {
    Ride ride;
    ride.hero->changeSlots(true);
    std::vector<float> way;
    for (int frame = 0; frame < 90; ++frame) ride.world.step(), way.push_back(ride.hero->object->position().x / 2.2f);
    const auto reaches = [&](float share) {
        return std::ranges::find_if(way, [=](float x) { return x >= share; }) - way.begin();
    };
    EXPECT_NEAR(reaches(0.5f), 7, 1);
    EXPECT_NEAR(reaches(0.9f), 17, 1);
    EXPECT_EQ(way.back(), 1);
}
