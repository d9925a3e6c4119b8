#include "boss/EnemyProjectile.h"

#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "run/isHero.h"
#include "stage/model.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/PlatformObject.h"

#include <algorithm>

COMPONENT(EnemyProjectile);

namespace {

// Among the special obstacles.
int templateOf(EnemyAttackTypes type) {
    const bool colours = GameManager::instance->activeFestival == Festival::Holi;
    if (type == EnemyAttackTypes::Green) return colours ? 3 : 2;
    return type == EnemyAttackTypes::LargeRed;
}

}   // namespace

EnemyProjectile& EnemyProjectile::Spawn(EnemyAttackTypes type) {
    const auto thrown = InfiniteObjectManager::instance->objectFromPool(templateOf(type), ObjectType::specialObstacle);
    thrown->activate();
    return *thrown->get<EnemyProjectile>();
}

void EnemyProjectile::burstAll() {
    for (EnemyProjectile* thrown : InfiniteObjectManager::instance->object->getAllInChildren<EnemyProjectile>())
        if (thrown->comesAtHero()) thrown->burst();
}

void EnemyProjectile::onCreate() {
    ObstacleObject::onCreate();
    objectType = ObjectType::specialObstacle;
    InfiniteObjectGenerator::instance->onTransitionHeight.add(this, &EnemyProjectile::transitionHeight);
}

void EnemyProjectile::onEnable() {
    state = EnemyProjectileStates::Prepare;
    scaleTimer = startScale;
    fallTimer = revertTimer = 0;
    object->setLocalScale(zero);
    get<Model>()->setEnabled(true);
    if (trailObject) trailObject->setActive(true);
}

void EnemyProjectile::SetUp(int lane, float startZ, float distance) {
    this->lane = lane;
    const float x = InfiniteObjectGenerator::instance->slotDistance * float(lane);
    fallCurveX = Curve({{0, 0.5f * float(lane)}, {0.75f, 1.2f * x}, {1, x}});
    startPositionZ = startZ;
    fallDistance = distance;
    road = roadBelow({x, 10, startZ}).point.y;
    setPlace(float(lane), fallCurveY.at(0), startZ);
}

void EnemyProjectile::transitionHeight(float amount) {
    road -= amount;
    object->move({0, -amount, 0});
}

// After the world has moved: what lies on the road stays where it lies. One that flies back goes on while the hero lies
// fallen, and strikes when he is up again.
void EnemyProjectile::onLateFrame() {
    const GameManager& game = *GameManager::instance;
    const bool fliesBack = state == EnemyProjectileStates::Hold || state == EnemyProjectileStates::Revert;
    if (game._gamePaused || (!game.gameActive && !fliesBack)) return;
    const float step = InfiniteObjectGenerator::instance->delta.z;
    switch (state) {
        case EnemyProjectileStates::Prepare: approach(); break;
        case EnemyProjectileStates::Forward:
            object->move({0, 0, -step * (linkedEnemy == EnemyAIType::Grodok ? forwardSpeed : 1)});
            break;
        case EnemyProjectileStates::Hold: turnBack(); break;
        case EnemyProjectileStates::Revert: flyBack(); break;
    }
    const float z = object->position().z;
    if (z < minZBound) return deactivate();
    if (state != EnemyProjectileStates::Revert || z < maxZBound || !game.gameActive) return;
    game.enemy->TakeDamage();
    deactivate();
}

void EnemyProjectile::approach() {
    scaleTimer += frameTime() * chargingSpeed;
    object->setLocalScale(Vector3(std::min(scaleTimer, finalScale)));
    bool done = scaleTimer >= 1;
    if (linkedEnemy != EnemyAIType::Grodok) {
        fallTimer += frameTime() / fallTime;
        setPlace(fallCurveX.at(fallTimer), fallCurveY.at(fallTimer), startPositionZ - fallTimer * fallDistance);
        object->setAngles({rotCurve.at(fallTimer), 0, 0});
        done = fallTimer >= 1;
    }
    if (!done) return;
    state = EnemyProjectileStates::Forward;
    if (trailObject) trailObject->setActive(false);
}

bool EnemyProjectile::comesAtHero() const {
    return collideWithPlayer && (state == EnemyProjectileStates::Prepare || state == EnemyProjectileStates::Forward);
}

void EnemyProjectile::onTriggerEnter(Collider& other) {
    GameManager& game = *GameManager::instance;
    if (!comesAtHero() || !game.gameActive || !game.shouldPlayerRun) return;
    if (!isHero(other) || !game.playerController->isEnabled()) return;
    if (projectileType == EnemyAttackTypes::Green) {
        game.playerController->playerAnimation->Deflect();
        state = EnemyProjectileStates::Hold;
    } else {
        game.obstacleCollision(this, other.object->position());
        game.gameActive ? burst() : burstAll();   // nothing hangs in the air around a fallen hero
    }
}

// Up in an arc, and down on the boss.
void EnemyProjectile::turnBack() {
    const Vector3 here = object->position();
    const float boss = GameManager::instance->enemy->object->position().z;
    xCurve = Curve({{0, here.x}, {0.5f, here.x * xCurveFactor}, {1, 0}});
    yCurve = Curve({{0, here.y - road}, {0.5f, curveHeight}, {1, 1}});
    zCurve = Curve({{0, here.z}, {0.5f, (here.z + boss) / 2}, {1, boss}});
    AudioManager::instance->playSoundEffect(SoundEffects::MarvekDeflectSfx);
    AudioManager::instance->playSoundEffect(SoundEffects::ProjectileSfx);
    tempSpeed = reverseSpeed;
    if (trailObject) trailObject->setActive(true);
    state = EnemyProjectileStates::Revert;
}

void EnemyProjectile::flyBack() {
    revertTimer += frameTime() * tempSpeed;
    tempSpeed = std::max(tempSpeed - frameTime(), 1.f);
    setPlace(xCurve.at(revertTimer), yCurve.at(revertTimer), zCurve.at(revertTimer));
    object->setAngles({rotCurve.at(revertTimer), 0, 0});
}

// Its pieces fly on; it leaves behind the hero.
void EnemyProjectile::burst() {
    if (collideWithPlayer) obstacleAttacked();
    get<Model>()->setEnabled(false);
    if (trailObject) trailObject->setActive(false);
}
