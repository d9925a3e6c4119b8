// What a hit does to the hero himself; GameManager.hits.cpp decides how hard it was.
#include "run/PlayerController.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/ObstacleObject.h"

#include <cmath>

void PlayerController::ActivatePlayerBlink() {
    blinkPlayer = true;
    blinkTime = blinkPhase = 0;
}

// Nothing hits him while light runs round him, faster towards the end.
void PlayerController::blink() {
    blinkTime += frameTime();
    const float slowness = lerp(3, 1, blinkTime / float(Blink_Time));
    blinkPhase += 1 / (slowness * float(Blink_Frequency));
    playerAnimation->Shine(0.5f - 0.5f * std::cos(blinkPhase * 6.283f));
}

void PlayerController::DeActivatePlayerBlink(int check) {
    blinkPlayer = false;
    playerAnimation->Shine(0);
    if (check == 1) EnableDisablePlayer(true);
}

// False: he doesn't stumble, or does already.
bool PlayerController::stumbleOnCollision(Vector3, const std::string&) {
    if (isStumbling || stumbleDuration <= 0) return false;
    isStumbling = true;
    stumbleLeft = stumbleDuration;
    return true;
}

// A crash ends a slide, too: he can begin the next one at once.
void PlayerController::loseSpeed() {
    sinceCrash = 0;
    if (isSliding) stopSlide(false);
}

// A lane change that has hardly begun is over: beside him may stand a bus, and beside water is the road.
void PlayerController::fall(float back) {
    const float aside = dot(object->position() - targetPosition, object->right());
    const float lane = float(currentSlotPosition) + aside / infiniteObjectGenerator->slotDistance;
    if (std::abs(lane - std::round(lane)) < 0.3f) changeSlots(SlotPosition(std::lround(lane)), false);
    bDeathAnimatPlaying = true;
    thrownBack = back;
}

void PlayerController::obstacleCollision(const ObstacleObject& obstacle) {
    if (!isEnabled()) return;
    if (collisionParticleSystem && !obstacle.isWater()) collisionParticleSystem->play();
    seeStars();
}

void PlayerController::seeStars() {
    if (objStunStar) {
        objStunStar->setActive(false);   // they begin anew
        objStunStar->setActive(true);
    }
    AudioManager::instance->playSoundEffect(SoundEffects::DizzySfx);
}
