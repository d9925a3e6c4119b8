#pragma once

#include <cstdint>
#include <string>

// The games service of the phone: achievements and its own boards. Nobody is signed in yet.
class GPGSManager {
public:
    static void UnlockAchievement(const std::string& id);
    static void PostScore(const std::string& leaderboardId, std::int64_t score);
};
