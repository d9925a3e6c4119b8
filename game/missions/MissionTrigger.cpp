#include "missions/MissionTrigger.h"

#include "base/DataManager.h"
#include "run/PlayerController.h"
#include "run/isHero.h"

COMPONENT(MissionTrigger);

void MissionTrigger::onTriggerEnter(Collider& other) {
    if (!isHero(other)) return;
    DataManager& data = *DataManager::instance;
    if (missionTriggerType == MissionTriggerType::JumpOverMovingObstacle) ++data.TaxiJumpCount;
    if (missionTriggerType == MissionTriggerType::SlideFromPipe && PlayerController::instance->isSliding)
        ++data.SlidePipeCount;
}
