#include "missions/LevelUpPanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionCompletePanel.h"
#include "missions/MissionList.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"

COMPONENT(LevelUpPanel);

void LevelUpPanel::onEnable() {
    const int next = DataManager::instance->GetProgressionLevel() + 2;
    _Level->text = Globals::GetText("Level_Small") + " " + std::to_string(next);
    _ScoreMultiplier->text = multiplierText(next);
    formerMultiplier->text = multiplierText(next - 1);
    rewardAmount->text = "+" + std::to_string(LevelUpManager::instance->GetBonusCoinsForCurrentLevel());
}

void LevelUpPanel::OnButton_Collect() {
    LevelUpManager::instance->collect();
    GUIManager& gui = *GUIManager::instance;
    if (GameManager::instance->_gamePaused) return gui.showGUI(GUIState::Pause);
    const bool more = MissionManager::instance->IsLevelUp();
    const bool afterARide = MissionCompletePanel::_Source == MissionCompletePanel::eSourceType::INGAME;
    gui.showGUI(afterARide && !more ? GUIState::EndGame : GUIState::MissionComplete);
}
