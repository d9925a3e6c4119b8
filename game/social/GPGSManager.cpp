#include "social/GPGSManager.h"

#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Saved.h"
#include "missions/AchievementManager.h"
#include "phone/GamesService.h"
#include "plugins/core/Deployment.h"

#include <algorithm>

namespace {

// The goals that the service knows, and where their ids stand.
struct GPGSAchievement {
    const char *goal, *entry;
};
constexpr GPGSAchievement achievements[] = {
    {"Complete_Tutorial", "achievement_im_ready_to_race"},
    {"Upgrade_All_Magnet", "achievement_attract_coins"},
    {"Upgrade_All_DoubleCoin", "achievement_double_collection"},
    {"Upgrade_All_Shield", "achievement_durable"},
    {"Upgrade_All_SpeedBoost", "achievement_ride_faster"},
    {"Buy_100_Boxes", "achievement_whats_in_there"},
    {"Use_25_Hearts", "achievement_last_one_i_swear"},
    {"Collect_Coins_50000", "achievement_the_collector"},
    {"Run_100000", "achievement_try_and_get_me"},
    {"Spend_Coins_50000", "achievement_spacious_wallet"},
};

std::string topScoreBoard() { return deployment("leaderboard_top_score"); }

Saved<bool> attempted{"isFirstLaunch"};   // true: a sign-in has been tried on this phone
Saved<bool> stayOut{"DontAskForLogin"};

std::int64_t bestPosted(const std::string& key) {
    return parseNumber<std::int64_t>(settings().getText(key)).value_or(settings().getInt(key));
}

}   // namespace

void GPGSManager::Init() {
    if (!attempted && !stayOut) Login(ShowAllUnlockedAchievements);
    adoptOldNames();
}

void GPGSManager::Login(std::function<void()> Loginsuccesshandler, std::function<void()> failed) {
    if (IsGPGSLoggedIn()) return;
    GamesService::signIn([=](bool success) {
        attempted = true;
        if (!success) stayOut = true;
        if (const auto& then = success ? Loginsuccesshandler : failed) then();
    });
}

bool GPGSManager::IsGPGSLoggedIn() { return GamesService::isSignedIn(); }

void GPGSManager::Logout() {
    stayOut = true;
    GamesService::signOut();
}

void GPGSManager::UnlockAchievement(const std::string& goal) {
    const auto known = std::ranges::find(achievements, goal, &GPGSAchievement::goal);
    const std::string id = known == std::end(achievements) ? "" : deployment(known->entry);
    if (id.empty()) return;
    if (settings().getInt(id) == 0) FirebaseAnalyticsManager::SendAnalyticEvent_unlock_achievement(id);
    settings().set(id, 1);
    GamesService::unlock(id);
}

void GPGSManager::ShowAllUnlockedAchievements() {
    for (const auto& [goal, entry] : achievements)
        if (const std::string id = deployment(entry); !id.empty() && settings().getInt(id) == 1)
            UnlockAchievement(goal);
}

void GPGSManager::ShowAchievementsUI() {
    const auto showNow = [] { ShowAllUnlockedAchievements(), ShowAchievementsUI(); };
    if (!IsGPGSLoggedIn()) return Login(showNow, [] { Globals::Toast("Toast_Login_Failed"); });
    std::vector<GamesService::Achievement> all;
    for (const auto& [goal, entry] : achievements)
        if (const Achievement* known = AchievementManager::instance->GetAchievement(goal))
            all.push_back({deployment(entry), known->achievementName, known->icon});
    GamesService::showAchievements(all, ShowLeaderBoard, Logout);
}

void GPGSManager::ShowLeaderBoard() {
    if (!IsGPGSLoggedIn()) return Login(ShowLeaderBoard, [] { Globals::Toast("Toast_Login_Failed"); });
    const std::string board = topScoreBoard();
    if (const auto best = bestPosted("Score" + board); best > 0) GamesService::postScore(board, best);
    GamesService::showScores(board);
}

// The score is written down before it is told.
void GPGSManager::PostTopScore(std::int64_t score) {
    const std::string board = topScoreBoard(), key = "Score" + board;
    if (board.empty() || score <= bestPosted(key)) return;
    settings().set(key, std::to_string(score));
    GamesService::postScore(board, score);
}

// Games of before the service had ids were saved under the goals' own names.
void GPGSManager::adoptOldNames() {
    for (const auto& [goal, entry] : achievements) {
        const std::string id = deployment(entry);
        if (id.empty() || settings().getInt(goal) == 0) continue;
        settings().set(id, 1);
        settings().remove(goal);
        GamesService::unlock(id);
    }
    constexpr const char* oldScore = "ScoreHighScore";
    if (topScoreBoard().empty() || !settings().has(oldScore)) return;
    PostTopScore(bestPosted(oldScore));
    settings().remove(oldScore);
}
