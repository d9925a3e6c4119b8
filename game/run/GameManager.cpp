#include "run/GameManager.h"

COMPONENT(GameManager);

void GameManager::onCreate() { instance = this; }
void GameManager::onStart() {}
void GameManager::onFixedStep() {}
void GameManager::onFrame() {}
void GameManager::onLateFrame() {}
void GameManager::onAppFocus(bool) {}
void GameManager::startGame(bool) {}
void GameManager::PlayGame() {}
void GameManager::Go(bool) {}
void GameManager::StartGamePlay(bool) {}
void GameManager::restartGame(bool) {}
void GameManager::backToMainMenu(bool) {}
void GameManager::SpawnCharacter() {}
void GameManager::UpdateActiveCharacter() {}
void GameManager::showStore(bool) {}
void GameManager::spawnChaseObject() {}
int GameManager::GetGameLevel() { return 0; }
void GameManager::IncrementGameLevel() {}
void GameManager::pauseGame(bool, bool, bool) {}
void GameManager::obstacleCollision(ObstacleObject*, Vector3) {}
void GameManager::gameOver(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::gameOver_2(GameOverType) {}
void GameManager::ClearFrontObstacles() {}
int GameManager::PositionIndexToSlot(int) { return 0; }
void GameManager::ShowRevive(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::ActivateRevive(bool) {}
void GameManager::RemoveRevive(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::ResetToRevive() {}
void GameManager::sRevivePanel_Show() {}
void GameManager::ClearReviveTimer() {}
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
