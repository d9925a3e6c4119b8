#include "world/InfiniteObjectManager.h"

#include "base/DataManager.h"
#include "run/PlayerController.h"
#include "world/CollidableObject.h"
#include "world/PowerUpObject.h"
#include "world/TutorialTrigger.h"

#include <algorithm>
#include <cmath>

COMPONENT(InfiniteObjectManager);

namespace {

constexpr std::array parentNames = {"Platforms", "Scenes",       "Obstacles",     "PowerUps",        "Coins",
                                    "Letters",   "Collectibles", "FestivalItems", "SpecialObstacles"};
constexpr int token = 0, rewardBox = 1;   // collectibles

}   // namespace

void InfiniteObjectManager::onCreate() {
    instance = this;
    for (std::size_t type = 0; type < pools.size(); ++type) {
        pools[type].resize(templatesOf(ObjectType(type)).size());
        parents[type] = makeObject(parentNames[type], object);
    }
    powerUpsIndices.Initialize(int(powerUps.size()), 1);
    collectibleIndices.Initialize(int(collectibles.size()), 1);
}

const InfiniteObjectManager::Templates& InfiniteObjectManager::templatesOf(ObjectType type) const {
    static constexpr std::array<Templates InfiniteObjectManager::*, std::size_t(ObjectType::Last)> lists = {
        &InfiniteObjectManager::platforms,       &InfiniteObjectManager::scenes,
        &InfiniteObjectManager::obstacles,       &InfiniteObjectManager::powerUps,
        &InfiniteObjectManager::coins,           &InfiniteObjectManager::dailyChallengeLetters,
        &InfiniteObjectManager::collectibles,    &InfiniteObjectManager::festivalItems,
        &InfiniteObjectManager::specialObstacles};
    return this->*lists[std::size_t(type)];
}

LevelDesign::Templates InfiniteObjectManager::templatesForLevel() const {
    LevelDesign::Templates all{platforms.size(), scenes.size(), obstacles.size(), coins.size(), {}, {}};
    for (std::size_t i = 0; i < obstacles.size(); ++i) {
        if (!obstacles[i]) continue;   // its file is damaged
        const auto sign = obstacles[i]->get<TutorialTrigger>();
        if (sign && sign->stage == A_TutorialStage::None) all.lessonEnds.push_back(int(i));
        if (const auto thing = obstacles[i]->get<CollidableObject>(); thing && thing->isGate)
            all.gates.push_back(int(i));
    }
    return all;
}

PowerUpTypes InfiniteObjectManager::powerUpAt(int localIndex) const {
    const Ref<InfiniteObject>& pickup = powerUps[std::size_t(localIndex)];
    return pickup ? pickup->get<PowerUpObject>()->powerUpType : PowerUpTypes::None;
}

void InfiniteObjectManager::onStart() { startTask(makeSpares()); }

// One of each in a frame: nobody notices.
Task InfiniteObjectManager::makeSpares() {
    for (int round = 0; round < spares; ++round) {
        for (const ObjectType type : {ObjectType::Obstacle, ObjectType::Coin}) {
            auto& all = pools[std::size_t(type)];
            for (std::size_t i = 0; i < all.size(); ++i)
                if (templatesOf(type)[i] && int(all[i].clones.size()) < spares) addClone(all[i], int(i), type);
        }
        co_await nextFrame();
    }
}

// The oldest copy is the likeliest to be idle. While all are in use, the pool grows.
Ref<InfiniteObject> InfiniteObjectManager::objectFromPool(int localIndex, ObjectType type) {
    Pool& pool = pools[std::size_t(type)].at(std::size_t(localIndex));
    std::size_t busy = 0;
    for (; busy < pool.clones.size() && pool.clones[pool.next]->isActive(); ++busy)
        pool.next = (pool.next + 1) % pool.clones.size();
    if (busy == pool.clones.size()) addClone(pool, localIndex, type);
    const Ref<InfiniteObject> found = pool.clones[pool.next];
    pool.next = (pool.next + 1) % pool.clones.size();
    return found;
}

// It comes to life when it is laid, like all that wait.
void InfiniteObjectManager::addClone(Pool& pool, int localIndex, ObjectType type) {
    const int index = templateToCopy(localIndex, type);
    const Ref<InfiniteObject> fresh = clone(templatesOf(type)[std::size_t(index)], parents[std::size_t(type)]);
    fresh->localIndex = index;
    fresh->deactivate();
    pool.clones.insert(pool.clones.begin() + std::ptrdiff_t(pool.next), fresh);
}

// Who carries two unopened reward boxes finds tokens instead.
int InfiniteObjectManager::templateToCopy(int localIndex, ObjectType type) {
    if (type != ObjectType::Collectible || localIndex != rewardBox) return localIndex;
    if (DataManager::instance->GetNumOfMysteryBoxCollected() >= 2 && mysterybox_SpawnCount >= 2) return token;
    ++mysterybox_SpawnCount;
    return rewardBox;
}

Ref<Object> InfiniteObjectManager::createStartupObjects() { return startupObjects ? clone(startupObjects) : nullptr; }

void InfiniteObjectManager::deactivateCollidables() {
    for (auto type = std::size_t(ObjectType::Obstacle); type < pools.size(); ++type) {
        if (ObjectType(type) == ObjectType::Coin && PlayerController::instance->rushes())
            continue;   // the hero takes them
        for (const Pool& pool : pools[type])
            for (const auto& clone : pool.clones)
                if (clone->isActive() && !clone->get<CollidableObject>()->isGate) clone->deactivate();
    }
}

void InfiniteObjectManager::DisableSpecialObstacles() {
    for (const Pool& pool : pools[std::size_t(ObjectType::specialObstacle)])
        for (const auto& clone : pool.clones) clone->deactivate();
}

void InfiniteObjectManager::SetPowerupFrequency(PowerUpTypes type, int frequency) {
    powerUpsIndices.Initialize(int(powerUps.size()), 1);
    powerUpsIndices.lastIndex = -1;
    AddPowerupFrequency(type, frequency);
}

void InfiniteObjectManager::AddPowerupFrequency(PowerUpTypes type, int frequency) {
    const int count = int(powerUps.size());
    int index = 0;
    while (index < count && powerUpAt(index) != type) ++index;
    powerUpsIndices.collection.insert(powerUpsIndices.collection.end(), std::size_t(std::clamp(frequency, 0, 99)),
                                      index < count ? index : 0);
}
