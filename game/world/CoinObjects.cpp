#include "world/CoinObjects.h"

#include "base/DataManager.h"
#include "hud/CoinGUICollection.h"
#include "run/GameManager.h"
#include "world/InfiniteObjectManager.h"

COMPONENT(CoinObject);
COMPONENT(JumpCoinGroup);
COMPONENT(CoinGroupSpawner);

void CoinObject::onCreate() {
    CollidableObject::onCreate();
    objectType = ObjectType::Coin;
    startLocalPosition = object->localPosition();
    startTurn = object->localRotation();
}

void CoinObject::onTriggerStay(Collider& other) {
    static const int player = layerNamed("Player"), magnet = layerNamed("CoinMagnet");
    if (const int layer = other.object->layer(); layer == player || layer == magnet) collectCoin();
}

void CoinObject::collectCoin() {
    if (collect || !GameManager::instance->gameActive) return;
    coinValue = GameManager::instance->coinCollected();
    collect = true;
    fromHero = object->position() - PlayerController::instance->object->position();
    if (glow) glow->setActive(false);
    DataManager::instance->SetCumulativeDistanceMovedForMission_NoCoins(0);
}

void CoinObject::onLateFrame() {
    const GameManager& game = *GameManager::instance;
    if (!game.coinsFly() || game._gamePaused) return;
    if (stands > 0)
        stands -= frameTime();
    else if (rotationSpeed != 0)
        object->turn(up, rotationSpeed * frameTime() * 150);
    if (collect) flyToHero();
}

void CoinObject::flyToHero() {
    PlayerController& hero = *PlayerController::instance;
    const Vector3 left = collectPoint - fromHero;
    const float step = collectSpeed * frameTime() * 100, distance = length(left);
    if (distance > step) {
        fromHero += left * (step / distance);
        return object->setPosition(hero.object->position() + fromHero);
    }
    hero.coinCollected();
    CoinGUICollection::instance->coinCollected(coinValue);
    collidableDeactivation();
}

// Also when the run ends on its way: the next time it stands in its row again.
void CoinObject::onDisable() {
    if (!collect) return;
    collect = false;
    object->setLocalPosition(startLocalPosition);
    if (glow) glow->setActive(true);
}

void JumpCoinGroup::onCreate() {
    CollidableObject::onCreate();
    objectType = ObjectType::Coin;
}

void JumpCoinGroup::orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) {
    CollidableObject::orient(parent, position, rotation);
    SpawnCoins(parent);
}

void JumpCoinGroup::deactivate() {
    RemoveCoins();
    CollidableObject::deactivate();
}

// How fast the hero will be when he comes.
float JumpCoinGroup::heroSpeedHere() const {
    const PlayerController& hero = *PlayerController::instance;
    const float way = std::max(object->position().z - hero.object->position().z, 0.f);
    DistanceValueList speeds = hero.forwardSpeeds;   // a copy: the list only looks ahead
    return speeds.getValue(hero.totalMoveDistance + way);
}

void JumpCoinGroup::RemoveCoins() {
    for (const auto& coin : coins)
        if (coin && coin->object->isBelow(object)) coin->deactivate();
    coins.clear();
}

// The hero flies as far as he is fast; a launcher throws him a little farther.
void JumpCoinGroup::SpawnCoins(PlatformObject& platform) {
    constexpr float apart = 1.5f, launcherLength = 0.9f;
    const bool launched = jumperType != AutoJumperType::None;
    const float speed = heroSpeedHere();
    const float length = speed * 2 * jumpVelocity / gravity + (launched ? launcherLength : 0);
    const float time = length / speed, fall = 2 * jumpVelocity / time;
    const int places = int(length / apart), count = int(curveFraction * float(places));

    RemoveCoins();
    for (int i = launched ? 1 : 0; i < count; ++i) {
        const float t = float(i) * time / float(places);
        const auto coin = InfiniteObjectManager::instance->objectFromPool(singleCoinIndex, ObjectType::Coin);
        coin->orient(platform, {0, 0, 0}, noTurn);
        coin->object->setParent(object);
        coin->object->setPosition(object->position() + Vector3{0, jumpVelocity * t - fall * t * t / 2, speed * t});
        coin->activate();
        coins.push_back(coin->get<CoinObject>());
    }
}

void CoinGroupSpawner::orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) {
    ObstacleObject::orient(parent, position, rotation);
    jumpCoinGroup->SpawnCoins(parent);
}

void CoinGroupSpawner::deactivate() {
    jumpCoinGroup->RemoveCoins();
    ObstacleObject::deactivate();
}
