// A game with a folder of its own that goes with the test.
#pragma once

#include "core/world.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "tests/folder.h"

#include <gtest/gtest.h>

using namespace engine;

class SuiteTest : public testing::Test {
protected:
    void SetUp() override { start(); }
    void TearDown() override {
        world.reset();
        std::filesystem::remove_all(folder);
    }
    void start() {   // again, as the next day
        world.reset();
        world = std::make_unique<World>();
        world->app.dataFolder = folder;
        QxMainThreadHelper::CreateInstance();
    }

    const std::string folder = ownFolder() / "suite";
    std::unique_ptr<World> world;
};
