#include "world/MovingObstacleObject.h"

#include "run/GameManager.h"

COMPONENT(MovingObstacleObject);

void MovingObstacleObject::orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) {
    ObstacleObject::orient(parent, position, rotation);
    moving = startMoveSquaredDistance == 0;
    bHasHitAnotherObstacle = hasPassed = false;
}

void MovingObstacleObject::onEnable() {
    GameManager::instance->onPauseGame.add(this, &MovingObstacleObject::gamePaused);
}

void MovingObstacleObject::onDisable() {
    GameManager::instance->onPauseGame.remove(this, &MovingObstacleObject::gamePaused);
}

void MovingObstacleObject::gamePaused(bool paused) {
    get<ClipPlayer>()->speed = paused ? 0 : 1;
    if (alertEffects) alertEffects->hold(paused);
}

void MovingObstacleObject::onFrame() {
    if (GameManager::instance->_gamePaused) return;
    if (!moving) return setOff();
    const bool brakes = PlayerController::instance->bDeathAnimatPlaying && !hasPassed;   // the hero has fallen
    if (object->position().z > 0 && !brakes) object->move(object->forward() * forwardSpeed * frameTime());
    passHero();
}

// Close enough to feel the wind.
void MovingObstacleObject::passHero() {
    const Vector3 way = object->position() - PlayerController::instance->object->position();
    if (hasPassed || way.z > 0) return;
    hasPassed = true;
    if (std::abs(way.x) < 2.5f) AudioManager::instance->playSoundEffect(SoundEffects::NearMiss);
}

void MovingObstacleObject::setOff() {
    if (bHasHitAnotherObstacle || !collideWithPlayer || !GameManager::instance->gameActive) return;
    const Vector3 way = object->position() - PlayerController::instance->object->position();
    if (way.z <= 0 || dot(way, way) >= startMoveSquaredDistance) return;
    drive();
    if (alertEffects) alertEffects->play();
    if (playSFX) AudioManager::instance->playSoundEffect(soundEffect);
}

void MovingObstacleObject::drive() {
    moving = true;
    get<ClipPlayer>()->play("Run");
}

void MovingObstacleObject::onTriggerEnter(Collider& other) {
    static const int obstacles = layerNamed("Obstacle"), vehicles = layerNamed("MovingObstacle");
    ObstacleObject::onTriggerEnter(other);
    if (const int layer = other.object->layer(); layer != obstacles && layer != vehicles) return;
    moving = false;
    bHasHitAnotherObstacle = true;
}
