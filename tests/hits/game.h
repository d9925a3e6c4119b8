// The whole game without a screen, with the hero on the road.
#pragma once

#include "base/DataManager.h"
#include "core/world.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "stage/stage.h"
#include "widgets/interface.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <gtest/gtest.h>

// For those who ride on after a fight: its last blow is a clip.
struct Clips {
    Stage stage{"assets"};
};

struct Ride {
    double now = 0;   // also for those who look at a real clock
    Interface interface { "." };
    World world;
    GameManager* game = nullptr;
    PowerUpManager* powerUps = nullptr;
    DataManager* data = nullptr;

    explicit Ride(std::uint64_t seed = 1, bool newcomer = false)
        : world({.seed = seed, .clocks = {.real = [this] { return now; }}, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }}) {
        settings().set("tutorial", int(newcomer));
        world.loadScene("Main");
        wait(1);
        game = GameManager::instance, powerUps = PowerUpManager::instance, data = DataManager::instance;
        if (!game->gameActive) game->PlayGame();
        while (!game->gameActive) wait(0.02);   // he sets off
        wait(3);
    }

    PlayerController& hero() const { return *game->playerController; }

    // The piece of road that he rides on.
    Ref<PlatformObject> road() const {
        Ref<InfiniteObject> piece = InfiniteObjectGenerator::instance->GetLastPlatform();
        while (piece->infiniteObjectParent->object->position().z <= hero().object->position().z)
            piece = piece->infiniteObjectParent;
        return piece->get<PlatformObject>();
    }

    void wait(double seconds) {
        for (int frames = int(seconds * 60); frames > 0; --frames)
            now += World::frameLength, interface.step(World::frameLength), world.step();
    }
};
