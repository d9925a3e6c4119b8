#include "tests/Track.h"

#include "boss/TestFighter.h"
#include "run/TestRider.h"
#include "stage/stage.h"

#include <ctime>
#include <fstream>

namespace {

double memory() {   // pages
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident;
}

// The whole game, without a picture, with a hero whom nothing stops: he also wins his fights.
struct Hour : WholeGame {
    Stage stage{"assets"};   // has the clips that end a fight

    explicit Hour(std::uint64_t seed) : WholeGame({.seed = seed}) {
        open();
        GameManager::instance->godMode = true;
        GameManager::instance->object->add<TestRider>();
        GameManager::instance->object->add<TestFighter>();
        WholeGame::ride();
    }

    void ride(float seconds) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            step();
            const Vector3 hero = PlayerController::instance->object->position();
            if (hero.y < -0.9f || std::abs(hero.x) > 2.21f)
                FAIL() << "he is at " << hero.x << " " << hero.y << " after "
                       << GameManager::instance->playerController->totalMoveDistance << " platform "
                       << PlayerController::instance->GetPlatformHeight();
        }
    }
};

}   // namespace

// An hour on each of many roads. After ten minutes nearly all has been met, and little grows any more.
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
        EXPECT_LT(double(objects()), objectsEarly * 1.03);
        EXPECT_LT(memory(), memoryEarly * 1.05);
        EXPECT_LT(double(std::clock() - begin) / CLOCKS_PER_SEC, 40);   // however busy the machine is
    }
}
