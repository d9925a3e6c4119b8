#include "spare/GPGSPanel.h"

#include "social/GPGSManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"

COMPONENT(GPGSPanel);

static void leave() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GUIManager::instance->showGUI(GUIState::Settings);
}

static const ClickActions actions{
    {ClickType::ShowLeaderboardGPGS, [](auto&) { GPGSManager::ShowLeaderBoard(); }},
};

void GPGSPanel::onFrame() {
    if (!GPGSManager::IsGPGSLoggedIn()) GUIManager::instance->showGUI(GUIState::MainMenu);
}

void GPGSPanel::OnButton_Close() { leave(); }
void GPGSPanel::OnButton_Achievements() { GPGSManager::ShowAchievementsUI(); }
void GPGSPanel::OnButton_Leaderboard() { GPGSManager::ShowLeaderBoard(); }
void GPGSPanel::OnButton_SignOut() { GPGSManager::Logout(), leave(); }
