#include "missions/LevelUpPanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionList.h"
#include "missions/MissionScreens.h"

COMPONENT(LevelUpPanel);

void LevelUpPanel::onEnable() {
    const int next = DataManager::instance->GetProgressionLevel() + 2;
    const std::string now = multiplierText(next), before = multiplierText(next - 1);
    _Level->text = Globals::GetText("Level_Small") + " " + std::to_string(next);
    _ScoreMultiplier->text = now;
    formerMultiplier->text = before;
    rise->setActive(now != before);
    rewardAmount->text = "+" + std::to_string(LevelUpManager::instance->GetBonusCoinsForCurrentLevel());
}

void LevelUpPanel::OnButton_Collect() {
    LevelUpManager::instance->collect();
    MissionScreens::instance->leaveLevelUp();
}
