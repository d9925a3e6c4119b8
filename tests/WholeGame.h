// The whole game for one test: without a screen, on a clock that only the test moves. An error of the game fails it.
#pragma once

#include "core/world.h"
#include "run/GameManager.h"
#include "widgets/interface.h"

#include <gtest/gtest.h>

struct WholeGame {
    double now = 0;   // also for those who look at a real clock
    Interface interface { "assets" };
    World world;

    explicit WholeGame(WorldOptions options = {}) : world(completed(std::move(options))) {
        for (const auto& [key, value] : {std::pair{"tutorial", 0}, {"DiwaliRewardClaimed", 1}})   // neither comes first
            if (!settings().has(key)) settings().set(key, value);
    }
    void deploy(const std::string& name, const std::string& value) {   // in data/deployment.json
        std::string deployment = readFile("data/deployment.json");
        const std::string entry = "\"" + name + "\": \"";
        deployment.insert(deployment.find(entry) + entry.size(), value);
        world.addFile("data/deployment.json", deployment);
    }

    void open() {
        world.loadScene("Main");
        wait(1);
    }
    void ride() {
        GameManager& game = *GameManager::instance;
        if (!game.gameActive) game.PlayGame();
        while (!game.gameActive) wait(0.02);   // he sets off
    }
    void wait(double seconds) {
        for (int frames = int(seconds * 60); frames > 0; --frames) step();
    }
    void step() { now += World::frameLength, interface.step(World::frameLength), world.step(); }
    void tap(const std::string& button) {
        wait(0.5);
        EXPECT_TRUE(interface.perform("tap " + button)) << button;
        wait(1);
    }

private:
    WorldOptions completed(WorldOptions options) {
        if (!options.clocks.real) options.clocks.real = [this] { return now; };
        if (!options.onReport)
            options.onReport = [](const Report& report) {
                if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
            };
        return options;
    }
};
