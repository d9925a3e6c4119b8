#include "run/GameManager.h"

void GameManager::obstacleCollision(ObstacleObject*, Vector3) {}
void GameManager::gameOver(GameOverType, bool, ObstacleObject*, bool) {}
void GameManager::gameOver_2(GameOverType) {}
void GameManager::ClearFrontObstacles() {}
int GameManager::PositionIndexToSlot(int) { return 0; }
