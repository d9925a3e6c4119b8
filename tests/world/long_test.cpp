#include "track.h"

#include "run/TestRider.h"
#include "widgets/interface.h"

#include <ctime>
#include <fstream>

namespace {

double memory() {   // pages
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident;
}

// The whole game, without a picture, with a hero whom nothing stops.
struct Hour {
    Interface interface { "assets" };
    World world;

    explicit Hour(std::uint64_t seed)
        : world({.seed = seed, .onReport = [](const Report& report) {
                     if (report.severity != Severity::Note) ADD_FAILURE() << report.text;
                 }}) {
        settings().set("tutorial", 0);   // the first lesson is over
        world.loadScene("Main");
        ride(1);
        GameManager::instance->godMode = true;
        GameManager::instance->object->add<TestRider>();
        if (!GameManager::instance->gameActive) GameManager::instance->PlayGame();
        while (!GameManager::instance->gameActive) ride(0.1f);   // he sets off
    }

    void ride(float seconds) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            world.step();
            const Vector3 hero = PlayerController::instance->object->position();
            if (hero.y < -0.9f || std::abs(hero.x) > 2.21f)
                FAIL() << "he is at " << hero.x << " " << hero.y << " after "
                       << GameManager::instance->playerController->totalMoveDistance << " platform "
                       << PlayerController::instance->GetPlatformHeight();
        }
    }
};

}   // namespace

// An hour on each of many roads. After ten minutes nothing grows any more.
TEST(Track, GoesOnForHours) {
    for (std::uint64_t seed = 1; seed <= 20; ++seed) {
        const std::clock_t begin = std::clock();
        Hour hour(seed);
        hour.ride(600);
        const double objectsEarly = double(objects()), memoryEarly = memory();
        for (int minute = 10; minute < 60; ++minute) {
            hour.ride(60);
            expectWholeRoad();
            ASSERT_FALSE(::testing::Test::HasFailure()) << "seed " << seed << ", minute " << minute;
        }
        EXPECT_LT(double(objects()), objectsEarly * 1.01);
        EXPECT_LT(memory(), memoryEarly * 1.01);
        EXPECT_LT(double(std::clock() - begin) / CLOCKS_PER_SEC, 40);   // however busy the machine is
    }
}
