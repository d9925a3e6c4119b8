// What a hit does to the hero himself; GameManager.hits.cpp decides how hard it was.
#include "run/PlayerController.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/ObstacleObject.h"
#include "world/PlatformObject.h"

#include <algorithm>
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

// Back from what he has hit, to where it is free: in the nearest lane, else in the next one, else farther back.
void PlayerController::fall() {
    const Vector3 here = object->position();
    const float width = infiniteObjectGenerator->slotDistance, lane = here.x / width, nearest = std::round(lane);
    const float next = std::clamp(nearest + (lane < nearest ? -1.f : 1.f), -1.f, 1.f);
    for (float back = recoil; back < recoil + 3; ++back)
        for (const float there : {nearest, next})
            if (const Vector3 place{there * width, std::min(here.y, groundHeight), here.z - back}; isFree(place))
                return fallTo(place);
    fallTo(here - forward * recoil);
}

void PlayerController::fallTo(Vector3 place) {
    changeSlots(SlotPosition(std::lround(place.x / infiniteObjectGenerator->slotDistance)), false);
    thrownBack = object->position().z - place.z;
    bDeathAnimatPlaying = true;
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
