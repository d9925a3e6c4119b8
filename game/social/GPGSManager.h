#pragma once

#include <cstdint>
#include <functional>
#include <string>

// Tells the phone's games service what the player has reached. data/deployment.json holds the service's ids for it;
// what has none is not told.
class GPGSManager {
public:
    static void Init();   // on a new phone it signs in by itself, once
    static void Login(std::function<void()> Loginsuccesshandler, std::function<void()> failed = {});
    static bool IsGPGSLoggedIn();
    static void Logout();

    static void UnlockAchievement(const std::string& goal);   // by the game's own name for it
    static void ShowAllUnlockedAchievements();                // once more, for those reached while signed out
    static void ShowAchievementsUI();                         // the service's own list; whoever is signed out signs in
    static void ShowLeaderBoard();                            // the same for scores
    static void PostTopScore(std::int64_t score);

private:
    static void adoptOldNames();
};
