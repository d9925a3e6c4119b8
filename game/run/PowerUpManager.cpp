#include "run/PowerUpManager.h"

COMPONENT(PowerUpManager);

void PowerUpManager::onCreate() { instance = this; }
void PowerUpManager::onStart() {}
void PowerUpManager::activatePowerUp(PowerUpTypes) {}
void PowerUpManager::activatePowerUpHeadStart(PowerUpTypes, int) {}
void PowerUpManager::deactivatePowerUp() {}
void PowerUpManager::ActivateSpecialPowerUp(SpecialPowerUpTypes) {}
void PowerUpManager::DeactivateSpecialPowerUp() {}
void PowerUpManager::StopPowerUps() {}
void PowerUpManager::StopSpecialPowerUps() {}
void PowerUpManager::reset() {}
