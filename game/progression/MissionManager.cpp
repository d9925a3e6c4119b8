#include "progression/MissionManager.h"

#include "run/DataManager.h"

COMPONENT(MissionManager);

bool MissionManager::IsLevelUp() const { return DataManager::instance->GetCurrentMissionsCompleted() > 2; }

void MissionManager::gameOver() {
    ++DataManager::instance->playCount;
    ++DataManager::instance->PlayCountForMission;
}
