#include "boss/BossDifficultyManager.h"

#include "base/SyncManager.h"

#include <algorithm>

BossDifficultyManager::BossDifficultyManager()
    : BossData(SyncManager::ReadDataFromPlugin<BossDifficultyData>("BossDifficultyData.txt")) {
    for (BossDifficulty& row : BossData.bossDifficulties) row.health = std::max(row.health, 1);
}

// Each row holds up to the next one.
const BossDifficulty* BossDifficultyManager::BossFight() const {
    const auto& rows = BossData.bossDifficulties;
    for (std::size_t i = 0; i < rows.size(); ++i)
        if (rows[i].bossFightNumber <= bossval && (i + 1 == rows.size() || bossval < rows[i + 1].bossFightNumber))
            return &rows[i];
    return nullptr;
}
