// What a hit does to the hero himself; GameManager.hits.cpp decides how hard it was.
#include "run/PlayerController.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"

void PlayerController::blink() {
    if (++blinkFrames < Blink_Frequency) return;
    blinkFrames = 0;
    EnableDisablePlayer(!internalMeshObject->isActive());
}

void PlayerController::DeActivatePlayerBlink(int check) {
    blinkPlayer = false;
    if (check == 1) EnableDisablePlayer(true);
}

// False: he doesn't stumble, or does already.
bool PlayerController::stumbleOnCollision(Vector3, const std::string&) {
    if (isStumbling || stumbleDuration <= 0 || gameManager->obstacleName == "OBS_WaterDrop") return false;
    isStumbling = true;
    stumbleLeft = stumbleDuration;
    return true;
}

void PlayerController::fall(bool back) {
    bDeathAnimatPlaying = true;
    thrownBack = back ? recoil : 0;
}

void PlayerController::obstacleCollision(Object* obstacle) {
    if (!isEnabled()) return;
    if (collisionParticleSystem && obstacle->tag() != "WaterDrop") collisionParticleSystem->play();
    if (objStunStar) {
        objStunStar->setActive(false);   // they begin anew
        objStunStar->setActive(true);
    }
    AudioManager::instance->playSoundEffect(SoundEffects::DizzySfx);
}
