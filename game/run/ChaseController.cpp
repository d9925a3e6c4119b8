#include "run/ChaseController.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"
#include "world/PlatformObject.h"

COMPONENT(ChaseController);

void ChaseController::onCreate() {
    instance = this;
    clips = object->getInChildren<ClipPlayer>();
    reset();
}

void ChaseController::reset() {
    object->setPosition(spawnPosition);
    object->setAngles(spawnRotation);
    bGameOver = false;
    if (Selvane_Stick) Selvane_Stick->setActive(false);
    GameManager::instance->onPauseGame.remove(this, &ChaseController::gamePaused);
}

void ChaseController::startGame() {
    playerController = PlayerController::instance;
    bGameOver = false;
    ResetApproachTime();
    GameManager::instance->onPauseGame.add(this, &ChaseController::gamePaused);
}

void ChaseController::ResetApproachTime() {
    approachTime = -visibleDuration;
    startTime = gameTime();
}

void ChaseController::ApplyRunAnimation() {
    scolds = atShore = false;
    if (Selvane_Stick) Selvane_Stick->setActive(true);
    clips->play("Run", 0.2f);
    AudioManager::instance->playSoundEffect(SoundEffects::NeighbourGrumble);
}

void ChaseController::Snooze() { clips->play("Snooze"); }

void ChaseController::Wake() {
    if (Selvane_Stick) Selvane_Stick->setActive(true);
    clips->play("Wake", 0.1f);
}

void ChaseController::gameOver(GameOverType, ObstacleObject*) {
    bGameOver = true;
    AudioManager::instance->playSoundEffect(SoundEffects::Oldman_accident);
}

void ChaseController::gamePaused(bool paused) {
    clips->setEnabled(!paused);
    setEnabled(!paused);
}

bool ChaseController::inView() const {
    if (playerController->abovePlatform(false)) return false;
    return isVisible() || gameTime() < startTime + previewDuration ||
           (playerController->maxCollisions != 0 && approachTime > 0);
}

void ChaseController::onFrame() {
    if (!GameManager::instance->shouldPlayerRun || !playerController) return;
    if (bGameOver) return catchHero();
    if (inView())
        moveIntoView();
    else
        object->setPosition(
            moveTowards(object->position(), playerController->object->toWorld(hiddenDistance), moveSpeed));
    if (playerController->inAir()) standOnGround();
    const Quaternion heading = fromEuler({0, playerController->object->angles().y, 0});
    object->setRotation(turnTowards(object->rotation(), heading, rotateSpeed));
}

// The smoothing starts anew in each frame: it only softens the last steps.
void ChaseController::moveIntoView() {
    const Vector3 goal = playerController->object->toWorld(visibleDistance);
    const Vector3 place = object->position(), way = goal - place;
    Vector3 velocity{0, 0, 0};
    if (dot(way, way) < 0.5f)
        object->setPosition(smoothTowards(place, goal, velocity, smoothMoveTime, frameTime()));
    else
        object->setPosition(moveTowards(place, goal, moveSpeed));
}

// The neighbour runs up beside the hero, turns to him and has his say.
void ChaseController::catchHero() {
    const Object& hero = *playerController->object;
    constexpr float shore = 1.8f;   // metres before the middle of the water
    Vector3 beside = caughtDistance - forward * (atShore ? shore : 0);
    if (!isFree(hero.toWorld(beside))) beside.x = -beside.x;
    if (!isFree(hero.toWorld(beside))) beside.x *= 0.7f;   // between two buses
    Vector3 goal = hero.toWorld(beside);
    goal.y = object->position().y;
    object->setPosition(moveTowards(object->position(), goal, moveSpeed));
    standOnGround();
    const Vector3 way = hero.position() - goal;
    if (object->position().x != goal.x || object->position().z != goal.z) return;
    object->setRotation(turnTowards(object->rotation(), lookRotation({way.x, 0, way.z}), rotateSpeed));
    if (!std::exchange(scolds, true)) clips->play("Catch", 0.15f);
}

void ChaseController::standOnGround() {
    Vector3 place = object->position();
    const Hit hit = roadBelow(place + up);
    if (!hit) return;
    const float floor = hit.point.y + visibleDistance.y;
    place.y = std::max(floor, place.y - moveSpeed);   // he falls as long as one can see
    object->setPosition(place);
}
