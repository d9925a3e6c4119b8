#include "boss/AIManager.h"

#include "run/GameManager.h"

COMPONENT(AIManager);

void AIManager::onCreate() {
    GetActiveAI()->object->setActive(true);
    GameManager::instance->enemy = GetActiveAI();
}
