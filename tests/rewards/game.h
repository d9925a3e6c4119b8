// The whole game with a phone's clock that the test turns on.
#pragma once

#include "../hits/game.h"

#include "phone/DeviceClock.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "rewards/DailyChallenge.h"
#include "rewards/DailyWord.h"
#include "rewards/FreeSpinPanel.h"
#include "rewards/MysteryBox.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardPopup.h"
#include "rewards/RewardScreens.h"
#include "rewards/WelcomeBackManager.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"

#include <cmath>
#include <filesystem>

#include <unistd.h>

// Runs the complete game in a test, with time that moves only when the test says so. A Clock holds
// the phone's time and is kept outside the Game, so a second Game on the same Clock and folder
// continues where the first one ended. Game::wait plays frames, Clock::pass moves the phone's
// time, and neither does the other's work. data and worth read the saved game and need a Game that
// has loaded its scene.
constexpr std::int64_t hour = 3600000, day = 24 * hour;

// A phone whose time the test turns on, and which is started again at will.
struct Clock {
    std::int64_t utc = 1766534400000;   // noon
    Uptime uptime{"first", 1000};
    // Date and uptime move by the same amount, as on a running phone. Changing utc alone gives a
    // phone whose date was moved by hand.
    void pass(std::int64_t time) { utc += time, uptime.milliseconds += time; }
};

struct Game {
    // Held by reference and read by the world's clocks, so the Clock must outlive the Game.
    Clock& clock;
    // Seconds of play. It stands before world because the world's clock reads it, and members are
    // built in this order.
    double now = 0;
    Interface interface { "." };
    World world;

    explicit Game(Clock& clock, const std::string& folder = "", std::uint64_t seed = 1,
                  const std::string& timerServer = "")
        : clock(clock),
          world({.settingsFile = folder.empty() ? "" : folder + "/settings.json",
                 .seed = seed,
                 .clocks = {.real = [this] { return now; },
                            .utc = [&clock] { return clock.utc; },
                            .localOffset = [] { return 0; },
                            .uptime = [&clock] { return clock.uptime; }},
                 .onReport = [](const Report& report) {
                     // An error reported by the game fails the running test, while lesser reports
                     // pass silently.
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }}) {
        // The folder, the settings and the services all have to be in place before the scene loads
        // below.
        if (!folder.empty()) app().dataFolder = folder;
        settings().set("tutorial", 0);
        settings().set("DiwaliRewardClaimed", 1);
        if (!timerServer.empty()) startServices(timerServer);
        world.loadScene("Main");
        wait(1);
    }
    void startServices(const std::string& timerServer) {
        std::string deployment = readFile("data/deployment.json");
        const std::string entry = "\"dailyTimerServer\": \"";
        // Puts the address right behind the opening quote of the entry. The file must contain the
        // entry exactly as spelled here, including the space after the colon.
        deployment.insert(deployment.find(entry) + entry.size(), timerServer);
        world.addFile("data/deployment.json", deployment);
        DeviceInfoAndroid::Initialize();
        // The helper has to exist before the next line hands it to the host.
        QxMainThreadHelper::CreateInstance();
        QxPluginHost::Initialize(QxMainThreadHelper::_instance);
    }
    void wait(double seconds) {
        // Parts of a frame are dropped: one second is 60 frames, and 0.01 seconds is none.
        for (int frames = int(seconds * 60); frames > 0; --frames)
            now += World::frameLength, interface.step(World::frameLength), world.step();
    }
};

inline DataManager& data() { return *DataManager::instance; }

// All that the saved game owns, as one number: coins, and 1000 for each thing.
inline int worth() {
    // Meant for comparing before and after: 250 coins and two shields give 2250. From 1000 coins
    // on, the number alone no longer tells coins from things.
    const DataManager& all = data();
    return all.GetTotalCoins() + 1000 * (all.GetReviveCount() + all.GetShieldCount() + all.GetSpeedBoostCount() +
                                         all.GetMagnetCount() + all.GetCoinDoublerCount() + all.GetHeadStartCount() +
                                         all.GetMegaHeadStartCount() + all.GetScoreBoosterCount());
}
