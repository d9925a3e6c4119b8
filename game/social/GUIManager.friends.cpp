// Friends, boards and the log-in to the social network.
#include "ui/GUIManager.h"
#include "run/DataManager.h"

int GUIManager::GetNextFriend() { return -1; }   // nobody is logged in yet

void GUIManager::ShowLeaderboards() {
    show(leaderboardPanel);
    hide(mainMenuLeftPanel), hide(mainMenuPanel);
    hideOnly(settingsPanel);
}

void GUIManager::HideLeaderboard() { hide(leaderboardPanel), show(mainMenuPanel); }

void GUIManager::ShowFacebookPopUp() { showFacebookLoginScreen(); }

// There is no network to log in to yet.
void GUIManager::showFacebookLoginScreen() { message("No_Network_Connection"); }

void GUIManager::ShowWeeklyChallengeScreen() {
    if (!app().online) return message("No_Network_Connection");
    show(weeklyChallengeScreen);
    hide(mainMenuLeftPanel), hide(mainMenuPanel);
}

void GUIManager::HideWeeklyChallengeScreen() { hide(weeklyChallengeScreen), show(mainMenuPanel); }
