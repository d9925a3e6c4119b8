#include "world/ObstacleObject.h"

#include "run/GameManager.h"
#include "run/PowerUpManager.h"
#include "run/isHero.h"
#include "stage/animator.h"
#include "world/TutorialTrigger.h"

COMPONENT(ObstacleObject);
COMPONENT(ObstaclePart);

static constexpr double oneMistake = 0.5;   // seconds: who swipes twice at once can't have seen the scrape

void ObstaclePart::onTriggerEnter(Collider& other) { object->getInParents<ObstacleObject>()->onTriggerEnter(other); }

void ObstacleObject::onCreate() {
    CollidableObject::onCreate();
    objectType = ObjectType::Obstacle;
}

void ObstacleObject::onTriggerEnter(Collider& other) {
    GameManager& game = *GameManager::instance;
    if (!game.gameActive || !collideWithPlayer || !isHero(other)) return;
    PlayerController& hero = *game.playerController;
    if (isAvoided(hero) || gameTime() < touched + oneMistake) return;
    touched = gameTime();
    if (game.showTutorial) return TutorialTrigger::tryAgain();
    if (!hero.IsHoverboardActive) return hit(other.object->position());
    game.rideThrough(*this);
    const PowerUpTypes active = PowerUpManager::instance->activePowerUp;
    if (active != PowerUpTypes::Invincibility && active != PowerUpTypes::SpeedIncrease) game.breakHoverBoard();
}

// Else he would ride on inside it: after a crash, if it is heavy, or when he turns back before he has left it.
void ObstacleObject::onTriggerStay(Collider& other) {
    GameManager& game = *GameManager::instance;
    if (!game.gameActive || game.showTutorial || !collideWithPlayer || !isHero(other)) return;
    const float x = object->position().x, target = game.playerController->targetPosition.x - x;
    const bool crosses = target * (other.object->position().x - x) < 0;
    if (m_obstacletype == ObstacleType::MUST_AVOID && (std::abs(target) < 1 || crosses)) game.pushAside(*this);
}

// Beside a queue of vehicles he brushes along the next one, too, on his way back from a scrape. Whoever rides into its
// front crashes.
void ObstacleObject::hit(Vector3 hero) {
    GameManager& game = *GameManager::instance;
    const float x = object->position().x;
    const bool isBrush = m_obstacletype == ObstacleType::MUST_AVOID && std::abs(hero.x - x) > 0.8f;
    const bool isInQueue = lastHit && std::abs(lastHit->object->position().x - x) < 1;
    if (isBrush && isInQueue && sceneTime() < game.lastCollisionTime + oneMistake) return;
    lastHit = this;
    game.obstacleCollision(this, hero);
}

bool ObstacleObject::isWater() const { return object->tag() == "WaterDrop"; }

ObstacleObject::Fall ObstacleObject::fall() const {
    if (isWater()) return Fall::IntoWater;
    return m_obstacletype == ObstacleType::JUMP_ONLY ? Fall::Over : Fall::Back;
}

bool ObstacleObject::isAvoided(const PlayerController& hero) const {
    using enum ObstacleType;
    if (m_obstacletype == NONE) return true;
    return hero.isSliding && (m_obstacletype == SLIDE_ONLY || m_obstacletype == JUMP_SLIDE);
}

void ObstacleObject::obstacleAttacked() {
    collideWithPlayer = isHeavy;
    if (destructionAnimation) destructionAnimation->play();
    if (destructionParticles) destructionParticles->play();
    if (destructionSound != SoundEffects::Last) AudioManager::instance->playSoundEffect(destructionSound);
    if (const auto figure = get<Animator>()) figure->trigger("Fall");
}

void ObstacleObject::activate() {
    CollidableObject::activate();
    if (HoliColorsForVehicles)
        HoliColorsForVehicles->setActive(GameManager::instance->activeFestival == Festival::Holi);
}

void ObstacleObject::deactivate() {
    if (!collideWithPlayer) {
        collideWithPlayer = true;
        if (destructionAnimation) destructionAnimation->sample("", 0);
        if (destructionParticles) destructionParticles->clear();
    }
    CollidableObject::deactivate();
}

bool ObstacleObject::CheckXBound(float x) const {
    return std::abs(x - object->position().x - stumbleBoundCenter.x) <= stumbleBoundSize.x / 2;
}

bool ObstacleObject::CheckZBound(float z) const {
    return std::abs(z - object->position().z - stumbleBoundCenter.z) <= stumbleBoundSize.z / 2;
}

SlotPosition ObstacleObject::currentslot() const {
    return SlotPosition(GameManager::instance->PositionIndexToSlot(PositionIndex));
}
