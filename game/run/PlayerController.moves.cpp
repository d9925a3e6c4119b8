// Aside, up and down: lanes, jumps, slides, ramps, roofs and edges.
#include "run/PlayerController.h"
#include "base/DataManager.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "run/PowerUpManager.h"
#include "run/PowerUps.h"
#include "run/SlideCount.h"
#include "run/Weight.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <algorithm>

static void keepPlaying(const Ref<Emitter>& effect, bool on) {
    if (effect && effect->isPlaying() != on) on ? effect->play() : effect->stop();
}

// What is below him decides how he moves up or down.
void PlayerController::onFrame() {
    if (!gameManager->shouldPlayerRun) return EnableDisablePlayer(false);
    if (blinkPlayer) blink();
    stepSlide();
    if (isStumbling) isStumbling = (stumbleLeft -= frameTime()) > 0;

    lookDown();
    const bool low = hitDistance > 0 && hitDistance <= downCastOrigin.y + hitMargin;
    const float rise = landOn(groundHeight, low ? moveOnGround() : moveInAir());
    moveAside();
    object->move({0, rise * frameTime(), 0});
    if (dronesActive)
        holdFlightHeight();
    else
        climbSpeed = 0;
    if (dronesActive || onGround) fallSpeed = 0;
    playerAnimation->ShadowFloor(groundHeight - Vertical_Position);
    keepPlaying(ridingDust, onGround && weight->isDown() && gameManager->gameActive && !playerAnimation->strikes());
    keepPlaying(headwind, gameManager->gameActive && forwardSpeed >= 20 * frameTime());
}

// With nothing below him, the ground counts as height 0.
void PlayerController::lookDown() {
    const Hit hit = roadBelow(object->position() + downCastOrigin);
    hitDistance = hit.distance, groundHeight = hit.point.y;
    onSlope = hit && hit.normal.y < 0.9999f;
    if (!hit) return;
    const auto below = hit.object()->getInParents<PlatformObject>();
    if (!below || below == platformObject) return;
    platformObject = below;
    checkForCurvedPlatform();
}

// Each of these gives how fast he rises, in metres a second.

float PlayerController::moveOnGround() {
    wasOnGround = true;
    if (isSliding && onSlope) stopSlide(true);
    if (isJumping && isJumpPending) {
        onGround = false;
        return stepJump();
    }
    const bool cameDown = !std::exchange(onGround, true);
    if (isJumping) {
        fallsFast() ? land() : void(stepJump());
        return 0;
    }
    if (cameDown) land();
    Vector3 place = object->position();
    place.y = groundHeight;
    object->setPosition(place);
    return 0;
}

// An edge carries him for one frame more.
float PlayerController::moveInAir() {
    const bool carried = std::exchange(wasOnGround, false);
    if (!carried && hitDistance == 0) platformObject = nullptr;
    onGround = isJumpPending = false;
    keepPlaying(onSlideParticleSystem, false);
    if (isJumping) return stepJump();
    return carried ? 0 : sink();
}

float PlayerController::stepJump() { return std::exchange(jumpSpeed, jumpSpeed + gravity * frameTime()); }

// Only then the ground ends a jump. Whoever grazes a roof sooner is pulled on, and comes to rest on it.
bool PlayerController::fallsFast() const { return jumpSpeed < -jumpHeight / 2; }

// Above all roofs he begins softly.
float PlayerController::sink() {
    const bool high = object->position().y > 2;
    const float speed = gravity * (high ? rocketFallSpeed : 0.5f) * (rushes() ? 2 : 1);
    return high ? fallSpeed = moveTowards(fallSpeed, speed, -gravity * frameTime()) : speed;
}

// Nobody goes through the ground.
float PlayerController::landOn(float floor, float rise) {
    const float height = object->position().y;
    if (height + rise * frameTime() >= floor) return rise;
    if (isJumping) {
        if (!onSlope && !fallsFast()) return rise;
        land();
    }
    return (floor - height) / frameTime();
}

void PlayerController::land() {
    onGround = true;
    if (isJumping && isSliding) stopSlide(false);   // he has jumped out of it
    isJumping = isJumpPending = isThrown = false;
    restartTask(showLanding());
    if (!gameManager->gameActive) return;   // he has fallen
    playerAnimation->ReturnToRunState();
    if (!isSliding) playerAnimation->run();
}

// One sees him fall from a roof for longer than the rules say.
Task PlayerController::showLanding() {
    co_await until([this] { return weight->isDown(); });
    if (!onGround || gameManager->_gamePaused) co_return;   // he has jumped again, or is paused
    if (groundCollisionParticleSystem) groundCollisionParticleSystem->play();
    if (gameManager->gameActive) AudioManager::instance->playSoundEffect(SoundEffects::Landing);
}

// Ends exactly on the lane.
void PlayerController::moveAside() {
    const Vector3 place = object->position();
    lerpStrafeVector = Vector3{targetPosition.x, place.y, targetPosition.z} - object->forward() * thrownBack;
    if (near(place, lerpStrafeVector, 0.001f)) {
        strafeSpeed = zero;
        return object->setPosition(lerpStrafeVector);
    }
    object->setPosition(smoothTowards(place, lerpStrafeVector, strafeSpeed, characterStrafeDamping, frameTime()));
}

void PlayerController::changeSlots(bool right) {
    const int lane = std::clamp(int(currentSlotPosition) + (right ? 1 : -1), -1, 1);
    changeSlots(SlotPosition(lane), true);
}

void PlayerController::changeSlots(SlotPosition targetSlot, bool animate) {
    if (targetSlot == currentSlotPosition) return;
    const bool right = targetSlot > currentSlotPosition;
    if (animate && onGround) playerAnimation->strafe(right);
    if (animate && !onGround) {
        playerAnimation->Flystrafe(right);
        playerAnimation->SFlystrafe(right);
        FlyStrafe(right);
    }
    currentSlotPosition = targetSlot;
    updateTargetPosition(toEuler(targetRotation).y);
    onLaneChange();
}

bool PlayerController::rushes() const { return powerUp(powerUpManager->getActivePowerUp()).rushes; }

bool PlayerController::mayJump(bool fromTrigger) const {
    const PowerUpTypes power = powerUpManager->getActivePowerUp();
    if (jumpHeight <= 0 || !onGround || dronesActive) return false;
    if (isJumping && isThrown) return false;   // a trampoline has just thrown him
    if (power == PowerUpTypes::HeadStart || power == PowerUpTypes::MegaHeadStart) return false;
    return !fromTrigger || autoJump || gameManager->godMode || rushes() || power == PowerUpTypes::Invincibility;
}

void PlayerController::launch(float speed) {
    jumpSpeed = speed;
    isJumping = isJumpPending = true;
    slideWaits = 0;
}

void PlayerController::jump(bool fromTrigger) {
    if (!mayJump(fromTrigger)) return;
    launch(jumpHeight + (IsHoverboardActive ? hoverBoardJumpOffset : 0));
    isSliding ? playerAnimation->JumpFromSlide() : playerAnimation->Jump();

    DataManager& data = *DataManager::instance;
    ++data.jumpCount, ++data.JumpCount_OneRun;
    if (currentSlotPosition == SlotPosition::Left) ++data.leftJumpCount;
    if (currentSlotPosition == SlotPosition::Center) ++data.centreJumpCount;
    if (currentSlotPosition == SlotPosition::Right) ++data.rightJumpCount;
}

void PlayerController::AutoJump(bool fromTrigger, float jumpVelocity, AutoJumperType jumperType) {
    if (!mayJump(fromTrigger)) return;
    launch(jumpVelocity);
    isThrown = true;
    if (jumperType == AutoJumperType::SkateRamp) playerAnimation->PerformLowStunt();
    if (jumperType != AutoJumperType::Trampoline) return;
    AudioManager::instance->playSoundEffect(SoundEffects::TrampolineSfx);
    playerAnimation->PerformHighStunt();
}

// In the air he drops at once, and slides as soon as he is down. Asked again, he stays low for the next thing, too.
void PlayerController::slide() {
    const bool isLow = isSliding && !isJumping;   // not in a jump out of a slide
    if (isLow) slideWaits = earlySlide;
    if (isLow || slideDuration <= 0 || dronesActive || !gameManager->gameActive) return;
    if (onGround ? !gameManager->shouldPlayerRun : hitDistance > minHeightForSlide) return;
    isSliding = true;
    countSlide(currentSlotPosition);

    if (onGround) {
        if (onSlideParticleSystem) onSlideParticleSystem->play();
        playerAnimation->slide();
    } else {
        weight->drop();
        playerAnimation->slideFromJump();
    }
    isJumping = false;
    setBodySize(true);
    slideLeft = slideDuration + playerAnimation->runTransitionTime;
}

// He rises at the end, and stays low until he is up.
void PlayerController::stepSlide() {
    if (!isSliding) return;
    const float transition = playerAnimation->runTransitionTime, before = slideLeft;
    slideLeft -= frameTime(), slideWaits -= frameTime();
    if (before > transition && slideLeft <= transition && gameManager->gameActive) playerAnimation->run();
    if (slideLeft > 0) return;
    stopSlide(false);
    if (slideWaits > 0) slide();
}

void PlayerController::stopSlide(bool force) {
    isSliding = false;
    setBodySize(false);
    if (onSlideParticleSystem) onSlideParticleSystem->stop();
    if (force && gameManager->gameActive && !gameManager->isReviveActive) playerAnimation->run();
}

void PlayerController::setBodySize(bool low) {
    auto body = get<CapsuleCollider>();
    body->height = low ? 0.65f : 1.3f;
    body->center = {0, low ? 0.3f : 0.65f, 0.3f};
}

void PlayerController::transitionHeight(float amount) {
    object->move({0, -amount, 0});
    weight->transitionHeight(amount);
    if (const auto camera = CameraController::instance) camera->transitionHeight(amount);
}

float PlayerController::GetPlatformHeight() const { return platformObject ? groundHeight : -1; }

bool PlayerController::abovePlatform(bool aboveTurn) const {
    if (!aboveTurn) return onSlope;
    return platformObject && (platformObject->leftTurn || platformObject->rightTurn);
}

// Up to the clouds, softly from the first metre to the last.
void PlayerController::holdFlightHeight() {
    Vector3 place = object->localPosition();
    place.y = smoothTowards(place.y, ElevatedHeight, climbSpeed, 1 / Tobrin_AscendSpeed, frameTime());
    object->setLocalPosition(place);
}
