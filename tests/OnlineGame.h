#pragma once

// A game with the service suite, and its saved files, for one test.
#include "core/work_time.h"
#include "picture/picture.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "tests/WholeGame.h"
#include "tests/folder.h"
#include "tests/server/Server.h"

#include <thread>

// Milliseconds that only a fault takes, however busy the machine: a frame is done after 2, the game ends after 100.
constexpr double frameThatWorksForOthers = 50, endThatWaitsForServers = 9000;   // the least patient ask for 10,000

struct OnlineGame : WholeGame {
    static inline const std::filesystem::path folder = ownFolder();

    Component* host = nullptr;
    double longestFrame = 0;   // milliseconds of work

    explicit OnlineGame(const std::string& addresses = "{}", WorldOptions options = {})
        : WholeGame(std::move(options)) {
        world.app.dataFolder = folder;
        world.addFile("data/VelmoraGamesData/qx_plugins_config_info/qx_game_info.json", addresses);
        DeviceInfoAndroid::Initialize();
        QxMainThreadHelper::CreateInstance();
        host = QxMainThreadHelper::_instance;
        QxPluginHost::Initialize(host);
    }
    ~OnlineGame() { world.quit(); }

    template<class Condition> void play(Condition over) {   // in real time, as servers live in it
        const auto seconds = [] {
            return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
        };
        const double begin = seconds() - now, end = now + 120;   // seconds that only a fault takes
        bool isOver = false;
        while (!(isOver = over()) && now < end) {
            const double before = workMs();
            now = seconds() - begin;
            world.step();
            longestFrame = std::max(longestFrame, workMs() - before);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        EXPECT_TRUE(isOver);
    }
};

// A disk on which this file can't be written, until it goes.
struct FullDisk {
    const std::filesystem::path obstacle;
    explicit FullDisk(const std::string& file) : obstacle(file + ".new") { create_directories(obstacle / "full"); }
    ~FullDisk() { remove_all(obstacle); }
};

inline std::string pictureOf(int size) {   // a white one, as a server sends it
    const std::string file = (OnlineGame::folder / "picture.png").string();
    std::filesystem::create_directories(OnlineGame::folder);
    picture::Image{size, size, std::vector<std::uint8_t>(std::size_t(size) * size * 4, 255)}.write(file);
    return Util::ReadAllBytes(file);
}
