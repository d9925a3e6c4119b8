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
