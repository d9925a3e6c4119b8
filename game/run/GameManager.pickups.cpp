#include "run/GameManager.h"
#include "base/DataManager.h"
#include "boss/AIBrain.h"
#include "hud/TopLeftPanel.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

#include <cmath>

namespace {

// Coins in the air climb the scale of the music.
float nextNote(float pitch) {
    static constexpr int halfTones[] = {0, 2, 4, 5, 7, 9, 10, 12, 14, 16, 17, 19, 21};
    for (const int step : halfTones)
        if (const float note = std::exp2(float(step) / 12); note > pitch * 1.01f) return note;
    return pitch;
}

Saved<int> maktis{"maktiCollected"};
Saved<int> modaks{"modakCollected"};

}   // namespace

bool GameManager::coinsFly() const { return gameActive || playerController->bDeathAnimatPlaying; }

int GameManager::coinCollected() {
    if (gameTime() >= coinPitchEnd) audioManager->pitchCoin = 1;
    if (playerController->isJumping || portalCoinEntry) {
        coinPitchEnd = gameTime() + 1;
        audioManager->pitchCoin = nextNote(audioManager->pitchCoin);
    }
    audioManager->playSoundEffect(SoundEffects::NanCollected);

    if (powerUpManager->isPowerUpActive(PowerUpTypes::Matki))
        return festivalsConfig.data.matkiData.matkiModeCoinMultiplier;
    return powerUpManager->isPowerUpActive(PowerUpTypes::DoubleCoin) ? 2 : 1;
}

void GameManager::coinCollected(int coinValue) {
    DataManager& data = *dataManager;
    switch (playerController->currentSlotPosition) {
        case SlotPosition::Left: data.leftCoins += coinValue; break;
        case SlotPosition::Center: data.centreCoins += coinValue; break;
        case SlotPosition::Right: data.rightCoins += coinValue; break;
    }
    const PowerUpTypes active = powerUpManager->activePowerUp;
    if (active == PowerUpTypes::CoinMagnet) data.magnetCoins += coinValue;
    if (active == PowerUpTypes::JetPack || active == PowerUpTypes::Sleigh) data.wingsCoins += coinValue;
    data.addToCoins(coinValue);
    data.UpdateCollectedCoinsForMission(coinValue);
}

void GameManager::activatePowerUp(PowerUpTypes powerUpType, bool activate) {
    if (activate) {
        powerUpManager->deactivatePowerUp();
        startPowerUp(powerUpType);
    }
    playerController->activatePowerUp(powerUpType, activate);
}

void GameManager::startPowerUp(PowerUpTypes powerUpType) {
    switch (powerUpType) {
        case PowerUpTypes::ScoreBooster: dataManager->scoreMult = 2; return;   // until the run is over
        case PowerUpTypes::HeadStart:
            powerUpManager->activatePowerUpHeadStart(powerUpType, dataManager->GetHeadStartPowerupDistance());
            break;
        case PowerUpTypes::MegaHeadStart:
            powerUpManager->activatePowerUpHeadStart(powerUpType, dataManager->GetMegaHeadStartPowerupDistance());
            break;
        case PowerUpTypes::JetPack:
        case PowerUpTypes::Sleigh:
        case PowerUpTypes::Matki: guiManager->hideRideButtons(); break;
        default: break;
    }
    if (powerUpType == PowerUpTypes::SpeedIncrease) enemy->RunClose();
    powerUpManager->activatePowerUp(powerUpType);
}

int GameManager::maktiCollected() { return maktis; }
int GameManager::modakCollected() { return modaks; }

void GameManager::setMaktiCollected(int count) {
    maktis = count;
    if (TopLeftPanel::instance) TopLeftPanel::instance->AnimateFillLevel();
}

void GameManager::setModakCollected(int count) {
    modaks = count;
    if (TopLeftPanel::instance) TopLeftPanel::instance->AnimateFillLevel();
}
