#include "track.h"

#include <fstream>

namespace {

double memory() {   // pages
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident;
}

}   // namespace

// An hour on each of many roads. After ten minutes nothing grows any more.
TEST(Track, GoesOnForHours) {
    for (std::uint64_t seed = 1; seed <= 20; ++seed) {
        Track track(seed);
        track.ride(600);
        const double objectsEarly = double(track.objects()), memoryEarly = memory();
        for (int minute = 10; minute < 60; ++minute) {
            track.ride(60);
            track.expectWholeRoad();
            ASSERT_FALSE(HasFailure()) << "seed " << seed << ", minute " << minute;
        }
        EXPECT_LT(double(track.objects()), objectsEarly * 1.01);
        EXPECT_LT(memory(), memoryEarly * 1.01);
    }
}
