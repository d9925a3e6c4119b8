#include "world/Triggers.h"

#include "run/GameManager.h"
#include "stage/clip_player.h"
#include "ui/AudioManager.h"

COMPONENT(CheckPointTrigger);
COMPONENT(DeathTrigger);
COMPONENT(JumpTrigger);
COMPONENT(AutoJumpTrigger);

namespace {

bool isHero(const Collider& other) { return other.object->layer() == layerNamed("Player"); }

}   // namespace

void CheckPointTrigger::onTriggerEnter(Collider& other) {
    if (isHero(other)) AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
}

void DeathTrigger::onTriggerEnter(Collider& other) {
    if (isHero(other) && GameManager::instance->gameActive)
        GameManager::instance->gameOver(GameOverType::Pit, true, nullptr, true);
}

void JumpTrigger::onTriggerEnter(Collider& other) {
    if (isHero(other)) PlayerController::instance->jump(true);
}

void AutoJumpTrigger::onTriggerEnter(Collider& other) {
    if (!isHero(other)) return;
    PlayerController::instance->AutoJump(false, jumpVelocity, jumperType);
    if (const auto launcher = object->getInParents<ClipPlayer>()) launcher->play();
}
