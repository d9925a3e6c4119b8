#include "boss/Followers.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"

COMPONENT(PlayerFlyFollower);
COMPONENT(TobrinMarvekFollower);

void PlayerFlyFollower::onEnable() { PlayerController::instance->FlyStrafe.add(this, &PlayerFlyFollower::FlyStrafe); }

void PlayerFlyFollower::onDisable() {
    if (PlayerController::instance) PlayerController::instance->FlyStrafe.remove(this, &PlayerFlyFollower::FlyStrafe);
}

void PlayerFlyFollower::onFrame() {
    object->setPosition(PlayerController::instance->object->position());
    animator->speed = GameManager::instance->_gamePaused ? 0 : 1;
}
