#include "world/FlyCoinsManager.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"

COMPONENT(FlyCoinsManager);
COMPONENT(SkyCoinScroller);

namespace {

constexpr int straight = 0, toTheLeft = 3, toTheRight = 4;   // coin groups of the pool
constexpr float groupSeparation = 6.15f, firstGroup = 1.55f;

}   // namespace

void FlyCoinsManager::SetTotalCoinGroupsToSpawn(float distance) { spawnCountTarget = int(distance / groupSeparation); }

void FlyCoinsManager::SpawnSkyCoins() {
    ActivateSkyCoins(false);
    previousSlot = eSlotPos::NONE;
    straightCount = 0;
    const PlayerController& hero = *PlayerController::instance;
    const float lane = InfiniteObjectGenerator::instance->slotDistance, start = hero.object->position().z;
    for (int i = 0; i <= spawnCountTarget; ++i) {
        const float ahead = firstGroup + float(i) * groupSeparation;
        if (ahead < climb * hero.flyingSpeed) continue;
        const float x = previousSlot == eSlotPos::NONE ? 0 : lane * float(int(previousSlot) - int(eSlotPos::CENTRE));
        const auto group = InfiniteObjectManager::instance->objectFromPool(GetNextGroup(), ObjectType::Coin);
        group->object->setPosition({x, hero.ElevatedHeight + coinHeight, start + ahead});
        group->activate();
        skyCoins.push_back(group->get<CollidableObject>());
    }
}

void FlyCoinsManager::AttachSkyCoinsToPlatform() {
    skyCoinsParent->setActive(true);
    for (const auto& group : skyCoins) group->object->setParent(skyCoinsParent);
}

void FlyCoinsManager::ActivateSkyCoins(bool active) {
    for (const auto& group : skyCoins) active ? group->activate() : group->deactivate();
    if (active) return;
    skyCoins.clear();
    skyCoinsParent->setPosition({0, 0, 0});
    skyCoinsParent->setActive(false);
}

// A few straight ones, then one that leads to a neighbouring lane.
int FlyCoinsManager::GetNextGroup() {
    if (straightCount < straightLimit) return ++straightCount, straight;
    straightLimit = randomInt(1, 4);
    straightCount = 0;
    const eSlotPos from = previousSlot == eSlotPos::NONE ? eSlotPos::CENTRE : previousSlot;
    previousSlot = from != eSlotPos::CENTRE ? eSlotPos::CENTRE
                   : randomInt(1, 11) > 5   ? eSlotPos::LEFT
                                            : eSlotPos::RIGHT;
    return previousSlot > from ? toTheRight : toTheLeft;
}

void SkyCoinScroller::onFrame() {
    if (!GameManager::instance->_gamePaused) object->move(-InfiniteObjectGenerator::instance->delta);
}
