// The endless track alone, with a hero who only rides.
#pragma once

#include "core/world.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/CollidableObject.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/PlatformObject.h"

#include <gtest/gtest.h>

#include <algorithm>

struct Track {
    World world;
    Ref<InfiniteObjectGenerator> generator;
    int faults = 0;

    explicit Track(std::uint64_t seed = 1)
        : world({.seed = seed, .onReport = [this](const Report& report) {
                     if (report.severity != Severity::Note) ++faults, ADD_FAILURE() << report.text;
                 }}) {
        world.addScene("Test/Hero", R"([{"name": "Game", "GameManager": {"enabled": false}},
                                        {"name": "Hero", "PlayerController": {"enabled": false}}, {"name": "Sun", "Daylight": {}}])");
        world.addScene("Test", R"(["Main/SavedGame", "Test/Hero", "Main/Track"])");
        world.loadScene("Test");
        world.step();
        generator = InfiniteObjectGenerator::instance;
    }

    void ride(float seconds, float speed = 23) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            world.step();
            generator->moveObjects(speed * frameTime());
        }
    }

    // What lies now, the nearest first.
    template<class T> std::vector<T*> laid() const {
        std::vector<T*> all;
        for (const Object* root : world.roots())
            for (T* one : root->getAllInChildren<T>()) all.push_back(one);
        std::ranges::sort(all, {}, [](const T* one) { return one->object->position().z; });
        return all;
    }
};
