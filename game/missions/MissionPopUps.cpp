#include "missions/MissionPopUps.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionList.h"
#include "missions/MissionManager.h"
#include "ui/GUIManager.h"

COMPONENT(LevelUpPopup);
COMPONENT(PopUpMissionInfo);

void LevelUpPopup::onEnable() {
    const int next = DataManager::instance->GetProgressionLevel() + 2;
    CurrentLevel->text = Globals::GetText("Level_Small") + " " + std::to_string(next);
    ScoreMultiplier->text = multiplierText(next);
    RewardAmount->text = "+" + std::to_string(LevelUpManager::instance->GetBonusCoinsForCurrentLevel());
}

void LevelUpPopup::OnClickContinue() {
    ClosePopup();
    GUIManager::instance->showGUI(GUIState::LevelUp);
}

void PopUpMissionInfo::onEnable() {
    const int level = DataManager::instance->GetProgressionLevel() + 1;
    const bool rises = multiplierText(level + 1) != multiplierText(level);
    words->TextFixer(!MissionManager::instance->hasMissions() ? "UI_No_More_Missions"
                     : rises                                  ? "UI_Missions_Help"
                                                              : "UI_Missions_Help_Coins");
}

void PopUpMissionInfo::CloseThisPopup() { PopupManager::GetInstance()->ClosePopup<PopUpMissionInfo>(); }
