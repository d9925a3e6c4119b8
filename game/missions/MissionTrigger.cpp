#include "missions/MissionTrigger.h"

#include "base/DataManager.h"
#include "run/PlayerController.h"

COMPONENT(MissionTrigger);

void MissionTrigger::onTriggerEnter(Collider& other) {
    if (other.object->layer() != layerNamed("Player")) return;
    DataManager& data = *DataManager::instance;
    if (missionTriggerType == MissionTriggerType::JumpOverMovingObstacle) ++data.TaxiJumpCount;
    if (missionTriggerType == MissionTriggerType::SlideFromPipe && PlayerController::instance->isSliding)
        ++data.SlidePipeCount;
}
