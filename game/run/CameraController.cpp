#include "run/CameraController.h"

COMPONENT(CameraController);

void CameraController::onCreate() { instance = this; }
void CameraController::SetReferences(PlayerController*) {}
void CameraController::startGame(bool) {}
void CameraController::gameOver(GameOverType) {}
void CameraController::reset() {}
void CameraController::SetCamPositionForPeep() {}
void CameraController::SetState(CameraStates) {}
void CameraController::shake() {}
void CameraController::stopShake() {}
void CameraController::SwitchMagicCamera(bool) {}
void CameraController::PlayPanjaZoom() {}
bool CameraController::isInGameTransform() const { return false; }
void CameraController::transitionHeight(float) {}
