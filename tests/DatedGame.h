// The whole game with a phone's clock that the test turns on.
#pragma once

#include "tests/Ride.h"

#include "heroes/CharacterManager.h"
#include "phone/DeviceClock.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Timer.h"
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

constexpr std::int64_t hour = 3600000, day = 24 * hour;

// A phone whose time the test turns on, and which is started again at will.
struct Clock {
    std::int64_t utc = 1766534400000;   // midnight
    int offset = 0;                     // minutes that his zone is ahead
    Uptime uptime{"first", 1000};
    void pass(std::int64_t time) { utc += time, uptime.milliseconds += time; }
};

struct DatedGame : WholeGame {
    Clock& clock;

    explicit DatedGame(Clock& clock, const std::string& folder = "", std::uint64_t seed = 1,
                       const std::string& timerServer = "")
        : WholeGame({.settingsFile = folder.empty() ? "" : folder + "/settings.json",
                     .seed = seed,
                     .clocks = {.utc = [&clock] { return clock.utc; },
                                .localOffset = [&clock] { return clock.offset; },
                                .uptime = [&clock] { return clock.uptime; }}}),
          clock(clock) {
        if (!folder.empty()) app().dataFolder = folder;
        if (!timerServer.empty()) startServices(timerServer);
        open();
    }
    void startServices(const std::string& timerServer) {
        deploy("dailyTimerServer", timerServer);
        DeviceInfoAndroid::Initialize();
        QxMainThreadHelper::CreateInstance();
        QxPluginHost::Initialize(QxMainThreadHelper::_instance);
    }
};

inline DataManager& data() { return *DataManager::instance; }

// All that the saved game owns, as one number: coins, and 1000 for each thing.
inline int worth() {
    const DataManager& all = data();
    return all.GetTotalCoins() +
           1000 * (all.GetReviveCount() + all.GetShieldCount() + all.GetSpeedBoostCount() + all.GetMagnetCount() +
                   all.GetCoinDoublerCount() + all.GetHeadStartCount() + all.GetMegaHeadStartCount() +
                   all.GetScoreBoosterCount() + all.GetHoverBoardCount());
}

// The same, with reward boxes and the riders' badges.
inline int owned() {
    int things = data().GetNumOfMysteryBoxCollected();
    for (int rider = 0; rider < 4; ++rider) things += CharacterManager::instance->CollectedTokens(CharacterType(rider));
    return worth() + 1000 * things;
}
