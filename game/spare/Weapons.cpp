#include "spare/Weapons.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/isHero.h"
#include "world/ObstacleObject.h"
#include "world/TutorialTrigger.h"

#include <algorithm>

COMPONENT(ThrowableObject);
COMPONENT(WeaponHandler);
COMPONENT(ProjectileObject);
COMPONENT(ProjectileManager);

static Object& hero() { return *PlayerController::instance->object; }

void ThrowableObject::setWeaponState(eWeaponState state) {
    const bool thrown = state == eWeaponState::Active;
    object->setActive(thrown);
    if (!thrown) return;
    object->setPosition({hero().position().x, WeaponHeight, hero().position().z});
    callLater(_resetTime, [this] { setWeaponState(eWeaponState::StandBy); });
}

void ThrowableObject::onFrame() {
    if (!GameManager::instance->gamePaused) object->move(hero().forward() * thrust * frameTime());
}

void ThrowableObject::onTriggerEnter(Collider& other) {
    const auto obstacle = other.get<ObstacleObject>();
    if (obstacle && obstacle->isDestructible) setWeaponState(eWeaponState::StandBy);
}

void WeaponHandler::onStart() {
    for (int i = 0; i < _NoOfThrowableObjects; ++i) {
        _PoolObjects.push_back(clone(_Template, object)->get<ThrowableObject>());
        _PoolObjects.back()->object->setActive(false);
    }
}

void WeaponHandler::ThrowObject() {
    if (_PoolObjects.empty()) return;
    _PoolObjects[m_currentweaponIndex]->setWeaponState(ThrowableObject::eWeaponState::Active);
    m_currentweaponIndex = (m_currentweaponIndex + 1) % _PoolObjects.size();
}

void ProjectileObject::fire(Vector3 position, const Quaternion& rotation) {
    object->setPosition(position);
    object->setRotation(rotation);
    distanceTravelled = 0;
    object->setActive(true);
}

void ProjectileObject::onFrame() {
    if (GameManager::instance->gamePaused) return;
    const float way = speed * frameTime();
    object->move(object->forward() * way);
    if ((distanceTravelled += way) > destroyDistance) object->setActive(false);
}

void ProjectileObject::onTriggerEnter(Collider& other) {
    if (isHero(other) || other.get<TutorialTrigger>()) return;
    const auto obstacle = other.get<ObstacleObject>();
    if (obstacle && obstacle->isDestructible) obstacle->obstacleAttacked();
    object->setActive(false);
}

void ProjectileManager::fire() {
    if (!canFire()) return;
    fireTime = gameTime();
    startTask(doFire());
}

// A pause doesn't count.
Task ProjectileManager::doFire() {
    for (float waited = 0; waited < fireDelay; waited += GameManager::instance->_gamePaused ? 0 : frameTime())
        co_await nextFrame();
    auto free = std::ranges::find_if(pool, [](const auto& one) { return !one->object->isActive(); });
    if (free == pool.end()) free = pool.insert(free, clone(projectileTemplate)->get<ProjectileObject>());
    (*free)->fire(object->toWorld(spawnPositionOffset), object->rotation());
}
