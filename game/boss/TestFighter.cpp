#include "boss/TestFighter.h"

#include "boss/EnemyProjectile.h"
#include "run/GameManager.h"
#include "world/InfiniteObjectManager.h"

#include <algorithm>

COMPONENT(TestFighter);

void TestFighter::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (!game.isBossFightActive || !game.gameActive || game._gamePaused || game.bDisableControlsAfterCollision) return;
    PlayerController& hero = *game.playerController;
    const int here = int(hero.currentSlotPosition);
    int best = here;
    for (int lane = -1; lane <= 1; ++lane)
        if (worth(lane) > worth(best)) best = lane;
    if (best == here) return;
    const EnemyProjectile* between = nextIn(here + (best > here ? 1 : -1));
    // Below a red one the hero only gets through while it is still in the air.
    if (!between || between->projectileType == EnemyAttackTypes::Green || between->age() < 1)
        hero.changeSlots(best > here);
}

// 1 is green, -1 is red.
int TestFighter::worth(int lane) const {
    const EnemyProjectile* next = nextIn(lane);
    return !next ? 0 : next->projectileType == EnemyAttackTypes::Green ? 1 : -1;
}

// What will reach the hero first there.
const EnemyProjectile* TestFighter::nextIn(int lane) const {
    const float hero = PlayerController::instance->object->position().z;
    const EnemyProjectile* next = nullptr;
    for (const EnemyProjectile* thrown : InfiniteObjectManager::instance->object->getAllInChildren<EnemyProjectile>()) {
        const float z = thrown->object->position().z;
        if (thrown->lane != lane || !thrown->comesAtHero() || thrown->age() < answerTime || z < hero - 1) continue;
        if (!next || z < next->object->position().z) next = thrown;
    }
    return next;
}
