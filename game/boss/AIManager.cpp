#include "boss/AIManager.h"

#include "app/options.h"
#include "boss/TestFighter.h"
#include "run/GameManager.h"

COMPONENT(AIManager);

void AIManager::onCreate() {
    GetActiveAI()->object->setActive(true);
    GameManager::instance->enemy = GetActiveAI();
    if (option("rider")) object->add<TestFighter>();
}
