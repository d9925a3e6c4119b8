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

void PlayerController::coinCollected() {
    if (coinCollectionParticleSystem) coinCollectionParticleSystem->play();
}

void PlayerController::ResetParticles() {
    for (const auto& effect : particleSystemsForVFX)
        if (effect) effect->stop();
}
