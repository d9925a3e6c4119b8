#include "world/AIAnimationController.h"

#include "run/GameManager.h"

COMPONENT(AIAnimationController);

void AIAnimationController::onStart() {
    GameManager::instance->onPauseGame.add(this, &AIAnimationController::GamePaused);
}
