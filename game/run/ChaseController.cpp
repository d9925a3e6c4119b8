#include "run/ChaseController.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"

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
    if (Selvane_Stick) Selvane_Stick->setActive(false);
    GameManager::instance->onPauseGame.add(this, &ChaseController::gamePaused);
}

void ChaseController::ResetApproachTime() {
    approachTime = -visibleDuration;
    startTime = gameTime();
}

void ChaseController::ApplyRunAnimation() {
    if (Selvane_Stick) Selvane_Stick->setActive(true);
    clips->play("Run", 0.2f);
    AudioManager::instance->playSoundEffect(SoundEffects::NeighbourGrumble);
}

void ChaseController::Snooze() { clips->play("Snooze"); }

void ChaseController::gameOver(GameOverType, ObstacleObject*) {
    bGameOver = true;
    AudioManager::instance->playSoundEffect(SoundEffects::Oldman_accident);
    clips->play("Catch", 0.15f);
}

void ChaseController::gamePaused(bool paused) {
    clips->setEnabled(!paused);
    setEnabled(!paused);
}

bool ChaseController::inView() const {
    if (playerController->abovePlatform(false)) return false;
    return isVisible() || gameTime() < startTime + previewDuration || bGameOver ||
           (playerController->maxCollisions != 0 && approachTime > 0);
}

void ChaseController::onFrame() {
    if (!GameManager::instance->shouldPlayerRun || !playerController) return;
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
    const Vector3 goal = playerController->object->toWorld(bGameOver ? caughtDistance : visibleDistance);
    const Vector3 place = object->position(), way = goal - place;
    Vector3 velocity{0, 0, 0};
    if (dot(way, way) < 0.5f)
        object->setPosition(smoothTowards(place, goal, velocity, smoothMoveTime, frameTime()));
    else
        object->setPosition(moveTowards(place, goal, bGameOver ? 1 : moveSpeed));
}

void ChaseController::standOnGround() {
    const LayerMask ground = layers({"Platform", "PlatformJump", "Floor"});
    Vector3 place = object->position();
    const Hit hit = castRay(place + up, -object->up(), unlimited, ground);
    if (!hit) return;
    place.y = hit.point.y + visibleDistance.y;
    object->setPosition(place);
}
