#include "missions/MissionCompletePanel.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionManager.h"
#include "missions/MissionPopUps.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "ui/ConfirmPopUps.h"
#include "ui/GUIManager.h"
#include "ui/LeadsBack.h"
#include "ui/MainMenuPanel.h"
#include "ui/MessagePopUps.h"

COMPONENT(MissionCompletePanel);

namespace {

GUIManager& gui() { return *GUIManager::instance; }
PopupManager& popups() { return *PopupManager::GetInstance(); }

}   // namespace

void MissionCompletePanel::onEnable() {
    instance = this;
    MenuBadges::missionsSeen = true;   // the menu's badge has done its duty
    const DataManager& data = *DataManager::instance;
    _RewardAmount->text = "+" + std::to_string(LevelUpManager::instance->GetBonusCoinsForCurrentLevel());
    MissionManager::instance->onMissionComplete.add(this, &MissionCompletePanel::onMissionComplete);
    GoToLevelUp();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Mission", std::to_string(data.GetProgressionLevel() + 1));
    if (!popped && settings().getInt("MISSION_INFO_DISPLAYED") == 0) callLater(0.1, [this] { OnMissionInfoBtn(); });
}

void MissionCompletePanel::onDisable() {
    popped = false;
    MissionManager::instance->onMissionComplete.remove(this, &MissionCompletePanel::onMissionComplete);
}

void MissionCompletePanel::OnMissionInfoBtn() {
    popups().ActivatePopUp<PopUpMissionInfo>(Popup::MissionInfo);
    settings().set("MISSION_INFO_DISPLAYED", 1);
}

void MissionCompletePanel::GoToLevelUp() {
    const bool due = MissionManager::instance->IsLevelUp();
    if (due && !popped) FirebaseAnalyticsManager::SendAnalyticsEvent_LevelUp();
    popped = due;
    NextLevel->setActive(due);
    for (const Ref<Object>& other : {BackBtn, Play, m_infolabel}) other->setActive(!due);
}

// --- Ways on ---

void MissionCompletePanel::OnButton_Close() {
    popups().ClosePopup<PopUpMissionNotification>();
    if (!popped) return LeadsBack::back();
    if (!popups().blocks()) OnMissionCompletionNextButtonEvent();
}

// Each third level asks how the player likes the game.
void MissionCompletePanel::OnMissionCompletionNextButtonEvent() {
    const int level = DataManager::instance->GetProgressionLevel() + 1;
    if (level > 1 && level % 3 == 0 && !DataManager::instance->GetRatePanelStatus())
        popups().ActivatePopUp<RateUsPanel>(Popup::RateusPanel);   // which leads on
    else
        gui().showGUI(GUIState::LevelUp);
}
