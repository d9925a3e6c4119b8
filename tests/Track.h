// The endless track below a game that waits in its menu.
#pragma once

#include "run/PlayerController.h"
#include "tests/WholeGame.h"
#include "world/CollidableObject.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/PlatformObject.h"

#include <algorithm>

// What lies now, the nearest first.
template<class T> std::vector<T*> laid() {
    std::vector<T*> all;
    for (const Object* root : World::current().roots())
        for (T* one : root->getAllInChildren<T>()) all.push_back(one);
    std::ranges::stable_sort(all, {}, [](const T* one) { return one->object->position().z; });
    return all;
}

// Each piece of road begins where the last one ends, from behind the hero to the horizon.
inline void expectWholeRoad() {
    const auto road = laid<PlatformObject>();
    ASSERT_GE(road.size(), 4u);
    EXPECT_LT(road.front()->object->position().z, -20);
    EXPECT_GT(road.back()->object->position().z, 187);
    for (std::size_t i = 0; i + 1 < road.size(); ++i) {
        const Vector3 size = road[i]->overrideSize, next = road[i + 1]->object->position();
        const Vector3 end = road[i]->object->position() + Vector3(0, size.y, size.z);
        ASSERT_TRUE(near(end, next, 0.002f)) << end.y << " " << end.z << " is followed by " << next.y << " " << next.z;
    }
}

inline std::size_t objects() {
    std::size_t count = 0;
    for (const Object* root : World::current().roots())
        count += root->getAllInChildren<Component>(Hidden::Include).size();
    return count;
}

struct Track : WholeGame {
    bool quiet = false;   // problems are expected
    Ref<InfiniteObjectGenerator> generator;

    explicit Track(std::uint64_t seed = 1)
        : WholeGame({.seed = seed, .onReport = [this](const Report& report) {
                         if (report.severity != Severity::Note && !quiet) ADD_FAILURE() << report.text;
                     }}) {
        world.loadScene("Main");
        world.step();
        generator = InfiniteObjectGenerator::instance;
    }

    void ride(float seconds, float speed = 23) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            world.step();
            generator->moveObjects(speed * frameTime());
        }
    }

    void restart() {
        generator->reset();
        generator->showStartupObjects();
        generator->spawnObjectRun();
    }
};
