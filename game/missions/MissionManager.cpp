#include "missions/MissionManager.h"

#include "run/DataManager.h"
#include "run/PlayerController.h"

COMPONENT(MissionManager);

void MissionManager::onStart() { PlayerController::onLaneChange.add(this, &MissionManager::laneChanged); }

// Some ask how long he stays in one lane.
void MissionManager::laneChanged() {
    for (const auto& mission : activeMissions)
        if (mission && mission->id.find("Same") != std::string::npos) DataManager::instance->ResetTimePlayerSurvived();
}

bool MissionManager::IsLevelUp() const { return DataManager::instance->GetCurrentMissionsCompleted() > 2; }

void MissionManager::MissionComplete(Mission&) {
    DataManager::instance->IncrementMissionsCompleted();
    DataManager::instance->IncrementCurrentMissionsCompleted(1);
}

void MissionManager::gameOver() {
    ++DataManager::instance->playCount;
    ++DataManager::instance->PlayCountForMission;
}

void MissionManager::collectStars() {
    for (const auto& mission : activeMissions) {
        if (!mission || !mission->IsCompleted() || settings().getInt("MissionStars_" + mission->id)) continue;
        settings().set("MissionStars_" + mission->id, 1);
        DataManager::instance->UpdateStarCount(int(mission->difficulty) + 1);
    }
}
