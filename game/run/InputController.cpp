#include "run/InputController.h"

COMPONENT(InputController);

void InputController::onCreate() { instance = this; }
void InputController::startGame() {}
void InputController::gameOver() {}
