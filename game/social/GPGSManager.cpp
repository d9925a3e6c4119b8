#include "social/GPGSManager.h"

#include "engine.h"

using namespace engine;

void GPGSManager::UnlockAchievement(const std::string& id) {
    if (!id.empty()) settings().set(id, 1);
}

void GPGSManager::PostScore(const std::string& leaderboardId, std::int64_t score) {
    const std::string key = "Score" + leaderboardId;
    if (score > settings().getInt(key)) settings().set(key, int(score));
}
