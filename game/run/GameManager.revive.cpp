#include "run/GameManager.h"
#include "base/DataManager.h"
#include "boss/AIBrain.h"
#include "hud/RevivePanel.h"
#include "run/CameraController.h"
#include "run/ChaseController.h"
#include "run/PlayerAnimation.h"
#include "run/PlayerController.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/TooEarly.h"
#include "world/ObstacleObject.h"

#include <cmath>

void GameManager::ShowRevive(GameOverType, bool waitForFrame, ObstacleObject*, bool) {
    if (std::exchange(gameActive, false)) fallTime = gameTime();
    if (gamePaused) pauseGame(false, true, false);   // in the very frame of the crash, or to look for tokens
    restartTask(offerRevive(fallTime + WaterDropDelay + (waitForFrame ? revivePanelDelay : 0)));
}

// The hero falls first. A player who comes back to the offer finds it at once.
Task GameManager::offerRevive(double time) {
    co_await until([=] { return gameTime() >= time; });
    cameraController->stopShake();
    pushed = false;
    lastCollisionTime = 0;
    guiManager->ToggleRevivePanel(true);
    reviveShownTime = gameTime();
}

// Each frame while the offer is open. Its time stands still while he watches the video, reads why there is none, or
// looks elsewhere.
void GameManager::stepRevive() {
    const auto& message = guiManager->fullyUpgradePopUp;   // one that came before his fall waits below the offer
    const bool reads = message && message->object->isActive();
    if (m_watchingRetryVideo || reads || !app().focused) {
        reviveShownTime += frameTime();
        return;
    }
    const float left = float(ReviveTimer) - float(gameTime() - reviveShownTime);
    if (left <= 0) {
        RemoveRevive(Revive_GameoverType, false, nullptr, false);
        const bool ranOut = left > -0.1f;   // else he has closed it, and knows what comes
        if (ranOut) TooEarly::guard(1);
        return;
    }
    if (!RevivePanel::instance) return;
    RevivePanel::instance->goRevive->value = left / float(ReviveTimer);
    RevivePanel::instance->Countdown->text = std::to_string(int(std::ceil(left)));
}

void GameManager::ActivateRevive(bool _byrewardedvideo) {
    PlayerAnimation& animation = *playerController->playerAnimation;
    if (playerController->waterSplash) playerController->waterSplash->setActive(false);
    animation.ShadowOffset(0.9f);
    animation.DisableHoldOnCatch();
    animation.DisableBackwardDeath();
    pauseGame(false, false, false);
    guiManager->ToggleRevivePanel(false);
    activatePowerUp(PowerUpTypes::Revive, true);
    if (!_byrewardedvideo) {
        dataManager->UpdateReviveCount(-currReqTokens, "TokenRevive");
        dataManager->featherSync += currReqTokens;
        ++ReviveUsedCount;
    }

    isReviveActive = bDisableControlsAfterCollision = false;
    gameActive = shouldPlayerRun = true;
    playerController->getUp();
    playerController->setEnabled(true);
    playerController->SetPlayerRunAnimation();
    if (chaseController) {
        chaseController->bGameOver = false;
        chaseController->ApplyRunAnimation();
        chaseController->ResetApproachTime();
    }
    animation.setRunSpeed(1, 1);
    isBossFightActive ? enemy->ResetAttackTimer() : ClearFrontObstacles();
}

void GameManager::RemoveRevive(GameOverType gameOverType, bool, ObstacleObject*, bool) {
    if (!isReviveActive) return;
    guiManager->ToggleRevivePanel(false);
    pauseGame(false, false, false);
    gameOver_2(gameOverType);
}

void GameManager::ResetToRevive() { ShowRevive(Revive_GameoverType, Revive_WaitForFrame, nullptr, true); }

// Back from the store, to which the offer had led.
void GameManager::sRevivePanel_Show() {
    if (!std::exchange(isReviveUsed, false)) return;
    gameOver(Revive_GameoverType, Revive_WaitForFrame, Revive_obstacle, true);
}

void GameManager::ClearReviveTimer() { reviveShownTime -= ReviveTimer; }
