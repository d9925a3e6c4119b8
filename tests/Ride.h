// The whole game without a screen, with the hero on the road.
#pragma once

#include "base/DataManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "stage/stage.h"
#include "tests/WholeGame.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

// For those who ride on after a fight: its last blow is a clip.
struct Clips {
    Stage stage{"assets"};
};

struct Ride : WholeGame {
    GameManager* game = nullptr;
    PowerUpManager* powerUps = nullptr;
    DataManager* data = nullptr;

    explicit Ride(std::uint64_t seed = 1, bool newcomer = false) : WholeGame({.seed = seed}) {
        settings().set("tutorial", int(newcomer));
        open();
        game = GameManager::instance, powerUps = PowerUpManager::instance, data = DataManager::instance;
        ride();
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
};
