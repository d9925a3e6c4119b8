#include "world/LaneBody.h"

#include "run/GameManager.h"
#include "run/PowerUpManager.h"
#include "world/AIAnimationController.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <algorithm>

COMPONENT(LaneBody);

void LaneBody::onCreate() {
    animationController = get<AIAnimationController>();
    InfiniteObjectGenerator::instance->onTransitionHeight.add(this, &LaneBody::transitionHeight);
}

void LaneBody::onFrame() {
    if (GameManager::instance->_gamePaused) return;
    if (isSliding && (slideLeft -= frameTime()) <= 0) stopSlide();
    Vector3 place = object->position();
    const Hit below = roadBelow(place + rayCastOrigin);
    ground = below ? below.point.y + pivotOffset.y : place.y;   // before the road is laid: as high as now
    onGround = !isJumping && place.y <= ground + 0.1f;
    place.y = onGround ? ground : moveInAir(place.y);
    place.x = moveTowards(place.x, laneX(currentSlotPosition), horizontalSpeed * frameTime());
    object->setPosition(place);
}

float LaneBody::moveInAir(float height) {
    const bool rushes = PowerUpManager::instance->isPowerUpActive(PowerUpTypes::SpeedIncrease);
    const float rise = isJumping ? jumpSpeed : gravity * (rushes ? 2 : 1);
    if (isJumping) jumpSpeed += gravity * frameTime();
    height += rise * frameTime();
    if (height > ground || rise > 0) return std::max(height, ground);
    if (isJumping) jumpLandTime = gameTime();
    isJumping = false;
    onGround = true;
    return ground;
}

float LaneBody::laneX(SlotPosition lane) const { return InfiniteObjectGenerator::instance->slotDistance * float(lane); }

bool LaneBody::isInLane() const { return near(object->position().x, laneX(currentSlotPosition), 0.001f); }

void LaneBody::ChangeSlots(SlotPosition targetSlot) {
    if (targetSlot == currentSlotPosition) return;
    animationController->Strafe(targetSlot > currentSlotPosition);
    currentSlotPosition = targetSlot;
}

void LaneBody::ChangeSlots(bool right) {
    ChangeSlots(SlotPosition(std::clamp(int(currentSlotPosition) + (right ? 1 : -1), -1, 1)));
}

void LaneBody::Jump() {
    if (jumpHeight <= 0 || !onGround || isSliding || gameTime() - jumpLandTime <= repeatedJumpDelay) return;
    launch(jumpHeight);
    animationController->Jump();
}

void LaneBody::launch(float speed) {
    isJumping = true;
    onGround = false;
    jumpSpeed = speed;
}

// In the air he drops at once.
void LaneBody::Slide() {
    const GameManager& game = *GameManager::instance;
    if (!game.gameActive || (onGround && !game.shouldPlayerRun)) return;
    if (isSliding || slideDuration <= 0 || object->position().y - ground > minHeightForSlide) return;
    if (isJumping) jumpLandTime = gameTime();
    isJumping = false;
    isSliding = true;
    slideLeft = slideDuration;
    setBodySize(true);
    animationController->TriggerSlide();
}

void LaneBody::stopSlide() {
    isSliding = false;
    setBodySize(false);
}

void LaneBody::setBodySize(bool low) {
    const auto body = get<CapsuleCollider>();
    body->height = low ? 0.65f : 2;
    body->center = {0, low ? 0.3f : 1, 0};
}

void LaneBody::transitionHeight(float amount) {
    object->move({0, -amount, 0});
    ground -= amount;
}

void LaneBody::ResetValues() {
    stopSlide();
    isJumping = false;
    onGround = true;
    jumpSpeed = 0;
    jumpLandTime = gameTime();
    currentSlotPosition = SlotPosition::Center;
}
