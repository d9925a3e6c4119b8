#include "boss/PortalObject.h"

#include "base/FirebaseAnalyticsManager.h"
#include "boss/AIBrain.h"
#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PowerUpManager.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"

COMPONENT(PortalObject);

void PortalObject::onEnable() {
    sideObstacles->setActiveWithChildren(true);
    playerEntered = grodokEntered = false;
}

void PortalObject::onFrame() {
    const GameManager& game = *GameManager::instance;
    const bool isEntry = portalType == StartNodeType::PortalEntry, isExit = portalType == StartNodeType::PortalExit;
    if (!game.shouldPlayerRun || (!isEntry && !isExit)) return;
    if (!playerEntered && isBehind(*game.character)) {
        playerEntered = true;
        isEntry ? beginFight() : endFight();
    }
    if (!grodokEntered && isBehind(*game.enemy->object)) {
        grodokEntered = true;
        sideObstacles->setActive(false);
        if (isEntry)
            lockIn();
        else if (TopLeftPanel::instance)   // designers look at the gate without one
            TopLeftPanel::instance->panjaFillBar->object->setActive(false);
    }
}

void PortalObject::lockIn() {
    InGameRightPanel::instance->ForceDisableHoverBoard();
    PowerUpManager::instance->StopPowerUps();
    PowerUpManager::instance->StopSpecialPowerUps();
    GameManager::instance->enemy->GoToCenterLane();
}

void PortalObject::beginFight() {
    GameManager& game = *GameManager::instance;
    AudioManager& audio = *AudioManager::instance;
    game.isBossFightActive = true;
    ++game.bossFightCount;
    game.bossFightEntryDistance = InfiniteObjectGenerator::instance->CurrentMovingDistance;
    game.playerController->ShowTransition();
    game.cameraController->SwitchMagicCamera(true);
    audio.playSoundEffect(SoundEffects::PortalEntrySfx);
    audio.playSoundEffect(SoundEffects::SchoolBell);
    TopLeftPanel::instance->EnableBossfightExclusions(false);
    game.enemy->BattleModeOn();
    FirebaseAnalyticsManager::SendAnalyticsEvent_Boss_Fight_Start();
}

void PortalObject::endFight() {
    GameManager& game = *GameManager::instance;
    InfiniteObjectGenerator::instance->setPortalOpen(false);
    game.isBossFightActive = false;
    TopLeftPanel::instance->isPanjaAttackActive = false;
    TopLeftPanel::instance->EnableBossfightExclusions(true);
    game.playerController->ShowTransition();
    game.cameraController->SwitchMagicCamera(false);
    InGameRightPanel::instance->enablePowerUps();
    AudioManager::instance->takeTurns();
    FirebaseAnalyticsManager::SendAnalyticsEvent_Boss_Fight_End(A_BossFightStatus::Success);
}
