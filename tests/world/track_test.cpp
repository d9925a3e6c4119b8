#include "track.h"

#include <chrono>

namespace {

void expectWholeRoad(const Track& track) {
    const auto road = track.laid<PlatformObject>();
    ASSERT_GE(road.size(), 4u);
    EXPECT_LT(road.front()->object->position().z, -20);
    EXPECT_GT(road.back()->object->position().z, 187);
    for (std::size_t i = 0; i + 1 < road.size(); ++i) {
        const Vector3 end = road[i]->object->position() + Vector3(0, road[i]->overrideSize.y, road[i]->overrideSize.z);
        EXPECT_TRUE(near(end, road[i + 1]->object->position(), 0.002f))
            << end.z << " " << road[i + 1]->object->position().z << " " << end.y << " "
            << road[i + 1]->object->position().y;
    }
}

}   // namespace

TEST(Track, NeverEndsGapsOrOverlaps) {
    const auto begin = std::chrono::steady_clock::now();
    for (const std::uint64_t seed : {1, 2, 3}) {
        Track track(seed);
        for (int part = 0; part < 200; ++part) {
            track.ride(1.7f);
            expectWholeRoad(track);
            if (testing::Test::HasFailure()) return;
        }
        std::size_t objects = 0;
        for (const Object* root : track.world.roots())
            objects += root->getAllInChildren<Component>(Hidden::Include).size();
        std::cout << objects << " components, " << track.laid<CollidableObject>().size() << " things\n";
    }
    std::cout << std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count() << " s\n";
}
