#include "run/GameManager.h"

void GameManager::ShowRevive(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::ActivateRevive(bool) {}
void GameManager::RemoveRevive(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::ResetToRevive() {}
void GameManager::sRevivePanel_Show() {}
void GameManager::ClearReviveTimer() {}
void GameManager::stepRevive() {}
