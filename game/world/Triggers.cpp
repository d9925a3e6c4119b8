#include "world/Triggers.h"

#include "boss/AIBrain.h"
#include "run/GameManager.h"
#include "run/isHero.h"
#include "stage/clip_player.h"
#include "ui/AudioManager.h"

COMPONENT(CheckPointTrigger);
COMPONENT(DeathTrigger);
COMPONENT(AutoJumpTrigger);
COMPONENT(SoundTriggerController);

void CheckPointTrigger::onTriggerEnter(Collider& other) {
    if (isHero(other)) AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
}

void DeathTrigger::onTriggerEnter(Collider& other) {
    GameManager& game = *GameManager::instance;
    if (!isHero(other) || game.isProtected()) return;
    if (game.playerController->IsHoverboardActive) return game.breakHoverBoard();
    game.playerController->seeStars();
    game.fallIntoWater({game.playerController->object->position().x, 0, object->position().z});   // in his own lane
    game.gameOver(GameOverType::Pit, false, nullptr, true);
}

void AutoJumpTrigger::onTriggerEnter(Collider& other) {
    if (other.object->tag() == "AI" && jumperType == AutoJumperType::Trampoline)
        GameManager::instance->enemy->ForcedJump();
    if (isHero(other)) launch();
}

// Whoever jumps onto it is thrown as soon as he is down.
void AutoJumpTrigger::onTriggerStay(Collider& other) {
    const PlayerController& hero = *PlayerController::instance;
    if (isHero(other) && hero.onGround && !hero.isJumping && !hero.isSliding) launch();
}

void AutoJumpTrigger::launch() {
    if (!GameManager::instance->gameActive) return;   // he has fallen onto it
    PlayerController::instance->AutoJump(false, jumpVelocity, jumperType);
    if (const auto launcher = object->getInParents<ClipPlayer>()) launcher->play();
}

void SoundTriggerController::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (once || !game.shouldPlayerRun || game.playerController->object->position().z <= object->position().z) return;
    once = true;
    if (game.activeFestival == Festival::Ganesha) AudioManager::instance->playDrums();
}
