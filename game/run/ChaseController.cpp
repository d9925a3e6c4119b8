#include "run/ChaseController.h"

COMPONENT(ChaseController);

void ChaseController::onCreate() { instance = this; }
void ChaseController::startGame() {}
void ChaseController::approach() {}
bool ChaseController::isVisible() const { return false; }
void ChaseController::ResetApproachTime() {}
void ChaseController::ApplyRunAnimation() {}
void ChaseController::Snooze() {}
void ChaseController::reset() {}
void ChaseController::gameOver(GameOverType, ObstacleObject*) {}
void ChaseController::transitionHeight(float) {}
