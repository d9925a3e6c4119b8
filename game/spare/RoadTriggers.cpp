#include "spare/RoadTriggers.h"

#include "run/PlayerController.h"
#include "run/isHero.h"
#include "world/CollidableObject.h"
#include "world/PlatformObject.h"

COMPONENT(JumpTrigger);
COMPONENT(ObstaclesClearTrigger);
COMPONENT(TurnTrigger);

void JumpTrigger::onTriggerEnter(Collider& other) {
    if (isHero(other)) PlayerController::instance->jump(true);
}

void ObstaclesClearTrigger::onTriggerEnter(Collider& other) {
    if (other.object->layer() != layerNamed("Obstacle")) return;
    for (CollidableObject* thing : other.object->getAllInChildren<CollidableObject>()) thing->deactivate();
}

// Where both ways are open, chance decides.
void TurnTrigger::onTriggerEnter(Collider& other) {
    if (!isHero(other) || hasTurned) return;
    hasTurned = true;
    const auto crossing = object->getInParents<PlatformObject>();
    const bool right = randomFloat(0, 1) > 0.5f ? crossing->rightTurn : !crossing->leftTurn;
    PlayerController::instance->turn(right, false);
}

void TurnTrigger::onTriggerExit(Collider& other) {
    if (isHero(other)) hasTurned = false;
}
