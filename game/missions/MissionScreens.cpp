#include "missions/MissionScreens.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "missions/AchievementManager.h"
#include "missions/BadgePanel.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionManager.h"
#include "missions/MissionPopUps.h"
#include "missions/MissionSkip.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"

#include <algorithm>

COMPONENT(MissionScreens);

namespace {

GUIManager& gui() { return *GUIManager::instance; }

const ClickActions actions{
    {ClickType::Missions, [](auto&) { gui().showGUI(GUIState::MissionComplete); }},
    {ClickType::Achievements, [](auto&) { gui().showGUI(GUIState::Achievements); }},
    {ClickType::BadgeUnlockNext, [](auto&) { MissionScreens::instance->leaveLevelUp(); }},
    {ClickType::BuyMission1, [](auto&) { MissionSkip::buy(0); }},
    {ClickType::BuyMission2, [](auto&) { MissionSkip::buy(1); }},
    {ClickType::BuyMission3, [](auto&) { MissionSkip::buy(2); }},
};

// There its row says the same.
bool missionsAreListed() {
    if (GameManager::instance->gameActive) return GameManager::instance->gamePaused;
    switch (gui().guiState) {
        case GUIState::InGame:   // the hero lies on the road, and the results come next
        case GUIState::EndGame:
        case GUIState::MissionComplete: return true;
        default: return false;
    }
}

}   // namespace

void MissionScreens::onCreate() {
    instance = this;
    MissionSkipBasePrice = Globals::RemoteNumber("MissionSkipBasePrice", MissionSkipBasePrice);
    MissionSkipDifference = Globals::RemoteNumber("MissionSkipDifference", MissionSkipDifference);
}

void MissionScreens::onStart() {
    MissionManager::instance->onMissionComplete.add(this, &MissionScreens::onMissionComplete);
    AchievementManager::instance->onAchievementComplete.add(this, &MissionScreens::onAchievementComplete);
}

// A price from afar may be wrong, but the last skip of a set never costs less than the level brings.
int MissionScreens::GetSkipCost() const {
    const int laterSets = DataManager::instance->GetMissionSetCount() - 1;
    return std::max(LevelUpManager::instance->GetBonusCoinsForCurrentLevel(),
                    MissionSkipBasePrice + MissionSkipDifference * laterSets);
}

// --- Level-ups ---

bool MissionScreens::showFinishedSet(MissionCompletePanel::eSourceType source) {
    if (!MissionManager::instance->IsLevelUp()) return false;
    MissionCompletePanel::_Source = source;
    gui().showGUI(GUIState::MissionComplete);
    return true;
}

void MissionScreens::CheckForLevelUp() {
    PopupManager& popups = *PopupManager::GetInstance();
    if (!MissionManager::instance->IsLevelUp() || popups.GetPopup<LevelUpPopup>()) return;
    FirebaseAnalyticsManager::SendAnalyticsEvent_LevelUp();
    popups.ClosePopup<PopUpMissionNotification>();
    popups.ActivatePopUp<LevelUpPopup>(Popup::LevelUp);
}

void MissionScreens::leaveLevelUp() {
    if (BadgePanel::award()) return gui().showGUI(GUIState::BadgeUnlock);
    if (GameManager::instance->_gamePaused) return gui().showGUI(GUIState::Pause);
    const bool more = MissionManager::instance->IsLevelUp();
    const bool afterARide = MissionCompletePanel::_Source == MissionCompletePanel::eSourceType::INGAME;
    gui().showGUI(afterARide && !more ? GUIState::EndGame : GUIState::MissionComplete);
}

// --- News of what is done ---

void MissionScreens::onMissionComplete(const Mission& mission) {
    if (!missionsAreListed()) ShowNotification(mission.iconImage, mission.MissionDes_NonConcatinate);
    if (gui().guiState == GUIState::Pause) CheckForLevelUp();
}

// The results and all rewards keep their screen for themselves: the player hears of achievements on the next page.
void MissionScreens::onFrame() {
    if (gameTime() < nextLook) return;
    nextLook = gameTime() + 1;
    if (!gui().isScreenFree()) return;
    const GUIState page = gui().guiState;
    if (page == GUIState::InGame || page == GUIState::MainMenu || page == GUIState::Store)
        AchievementManager::instance->CheckAchievementsComplete();
}

void MissionScreens::onAchievementComplete(const Achievement& achievement) {
    ShowNotification(achievement.icon, achievement.achievementName);
}

void MissionScreens::ShowNotification(const std::string& icon, const std::string& text) {
    gui().ShowMissionNotification(text, icon);
    AudioManager::instance->playSoundEffect(SoundEffects::MissionDone);
}
