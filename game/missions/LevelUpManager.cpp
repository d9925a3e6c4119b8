#include "missions/LevelUpManager.h"

#include "base/DataManager.h"
#include "missions/MissionManager.h"
#include "missions/MissionXMLReader.h"

#include <algorithm>

COMPONENT(LevelUpManager);

void LevelUpManager::onCreate() {
    instance = this;
    MissionXMLReader::ReadLevelUpXML();
}

LevelUp LevelUpManager::currentLevel() const {
    if (gameLevels.empty()) return {};
    return gameLevels[std::size_t(
        std::clamp(DataManager::instance->GetProgressionLevel(), 0, int(gameLevels.size()) - 1))];
}

void LevelUpManager::collect() {
    MissionManager& missions = *MissionManager::instance;
    if (!missions.IsLevelUp()) return;   // a second tap on the same button
    DataManager& data = *DataManager::instance;
    data.UpdateStarCount(-std::min(data.GetStarCount(), GetNumberOfStarsRequiredforCurrenLevel()));
    data.adjustTotalCoins(GetBonusCoinsForCurrentLevel(), "Upgrade_Level_Up");
    data.IncrementProgressionLevel();
    missions.finishOldestSet();
    settings().saveQuickly();
}
