#include "world/Bystanders.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/animator.h"
#include "stage/clip_player.h"
#include "ui/AudioManager.h"
#include "world/ObstacleObject.h"

COMPONENT(StaticObjectController);
COMPONENT(GruntController);

namespace {

bool heroIsNear(const Object& object, float squaredDistance) {
    const Vector3 way = object.position() - PlayerController::instance->object->position();
    return dot(way, way) < squaredDistance;
}

// Seen along his way, not from a side street.
bool facesHero(const Object& object) {
    return std::abs(dot(object.forward(), PlayerController::instance->object->forward())) > 0.99f;
}

}   // namespace

void StaticObjectController::onFrame() {
    if (greeted || !GameManager::instance->gameActive) return;
    if (!facesHero(*object) || !heroIsNear(*object, startMoveSquaredDistance)) return;
    greeted = true;
    get<ClipPlayer>()->play();
}

void GruntController::onEnable() {
    attacked = false;
    GameManager::instance->onPauseGame.add(this, &GruntController::onPauseGame);
}

void GruntController::onDisable() { GameManager::instance->onPauseGame.remove(this, &GruntController::onPauseGame); }

void GruntController::onPauseGame(bool paused) { get<Animator>()->speed = paused ? 0 : 1; }

void GruntController::onFrame() {
    const bool isDown = !get<ObstacleObject>()->collideWithPlayer;
    if (attacked || isDown || !GameManager::instance->gameActive) return;
    const bool isAhead = object->position().z > PlayerController::instance->object->position().z;
    if (isAhead && heroIsNear(*object, startMoveSquaredDistance)) castSpell();
}

void GruntController::castSpell() {
    attacked = true;
    get<Animator>()->trigger("CastSpell");
    const bool soft = gruntType == GruntType::Orrin || gruntType == GruntType::ChineseBusinessMan;
    if (AudioManager::playSound)
        AudioManager::instance->playSoundEffect(soft ? SoundEffects::Orrin_Laugh : SoundEffects::Vesko_Laugh);
}
