#include "social/GPGSManager.h"

#include "engine.h"
#include "run/FirebaseAnalyticsManager.h"

using namespace engine;

void GPGSManager::UnlockAchievement(const std::string& id) {
    if (id.empty()) return;
    if (settings().getInt(id) == 0) FirebaseAnalyticsManager::SendAnalyticEvent_unlock_achievement(id);
    settings().set(id, 1);
}

void GPGSManager::PostScore(const std::string& leaderboardId, std::int64_t score) {
    const std::string key = "Score" + leaderboardId;
    if (score > settings().getInt(key)) settings().set(key, int(score));
}
