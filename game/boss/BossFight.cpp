#include "boss/BossFight.h"

#include "base/DataManager.h"
#include "boss/BossDifficultyManager.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/LevelDesignHelper.h"

COMPONENT(BossFight);

// The world all but stands still, then the hero strikes: PanjaAttack goes on from here.
void BossFight::PlayPanjaFightSequence() {
    GameManager& game = *GameManager::instance;
    game.cameraController->PlayPanjaZoom();
    game.audioManager->playSoundEffect(SoundEffects::PanjaAtackAMS);
    game.playerController->slowDownWorld = true;
    game.playerController->playerAnimation->TriggerPanjaAttackSequence();
    ++BossDifficultyManager::Instance().bossval;
    game.infiniteObjectGenerator->EnableAllObstacles(true);
    game.infiniteObjectGenerator->SpawnPortalExit();
    AddBossFightReward();
}

// At once, whatever becomes of the run: the display shows it after the blow.
void BossFight::AddBossFightReward() {
    DataManager::instance->addToCoins(LevelDesignHelper::instance->levelDesign.grodokCanvasData.reward);
}

void BossFight::TriggerBossFightHit() {
    BossFightHitEffect->play();
    GameManager::instance->cameraController->shake();
}

void BossFight::RainCoins() {
    constexpr float free = 35;   // metres
    InfiniteObjectGenerator::instance->FillRoad(free);
    coinRain->setActive(false);
    coinRain->setActive(true);
    callLater(3, [this] { coinRain->setActive(false); });
}
