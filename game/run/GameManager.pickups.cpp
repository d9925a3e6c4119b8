#include "run/GameManager.h"

int GameManager::coinCollected() { return 0; }
void GameManager::coinCollected(int) {}
void GameManager::activatePowerUp(PowerUpTypes, bool) {}
int GameManager::maktiCollected() { return 0; }
void GameManager::setMaktiCollected(int) {}
int GameManager::modakCollected() { return 0; }
void GameManager::setModakCollected(int) {}
void GameManager::PlayPanjaFightSequence() {}
Task GameManager::AddBossFightReward() { co_return; }
void GameManager::TriggerBossFightHit() {}
