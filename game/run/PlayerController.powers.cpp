#include "run/PlayerController.h"

void PlayerController::activatePowerUp(PowerUpTypes, bool) {}
void PlayerController::ActivateSpecialPowerUp(SpecialPowerUpTypes, bool, bool) {}
void PlayerController::ActivateHoverBoard(bool) {}
void PlayerController::ShowTransition() {}
void PlayerController::UpdateColliderWhenPowerupActivated() {}
void PlayerController::ResetColliderWhenPowerupDeactivated() {}
void PlayerController::ActivateDrones(bool) {}
void PlayerController::ActivateSleigh(bool) {}
void PlayerController::ResetFly() {}
void PlayerController::ActivateBlobShadow(bool) {}
void PlayerController::RemoveCoinsFromTobrin() {}
