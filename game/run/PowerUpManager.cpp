#include "run/PowerUpManager.h"

#include "base/Goods.h"
#include "boss/AIBrain.h"
#include "heroes/SpecialPowerUpManager.h"
#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "run/BikeDummy.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUps.h"
#include "store/UpgradeData.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "world/FlyCoinsManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/SceneObject.h"

#include <algorithm>
#include <array>

COMPONENT(PowerUpManager);

namespace {

using enum PowerUpTypes;

// A revived hero has blinked already.
bool shields(PowerUpTypes type) { return powerUp(type).protects && type != Revive; }

void showRing(const std::string& picture, float duration) {
    if (TopLeftPanel::instance) TopLeftPanel::instance->Active_Powerup(picture, duration);
}
void hideRing() {
    if (TopLeftPanel::instance) TopLeftPanel::instance->ispowerupActive = false;
}
void showButtons(bool visible) {
    visible ? InGameRightPanel::instance->enablePowerUps() : InGameRightPanel::instance->DisableAll();
}

PlayerController& hero() { return *PlayerController::instance; }

}   // namespace

void PowerUpManager::onStart() {
    gameManager = GameManager::instance;
    gameManager->onPauseGame.add(this, &PowerUpManager::gamePaused);
}

float PowerUpManager::durationOf(PowerUpTypes type) const {
    if (const int row = powerUp(type).upgrade; row >= 0) {
        UpgradeDataItem& upgrade = UpgradeData::instance->upgradeDataItem[std::size_t(row)];
        upgrade.getUpgradelevel();
        return float(upgrade.getDuration());
    }
    switch (type) {
        case HeadStart: return headStartDuration;
        case MegaHeadStart: return megaHeadStartDuration;
        case Revive: return revivePowerUpDuration;
        case MegaCoin: return 1;
        case HoverBoard: return hoverBoardDuration;
        case Matki: return gameManager->festivalsConfig.data.matkiData.flyDuration;
        default: return DataManager::instance->getPowerUpLength(type);
    }
}

// Beside a special one only a flight has a time of its own.
void PowerUpManager::activatePowerUp(PowerUpTypes powerUpType) {
    const PowerUp& kind = powerUp(powerUpType);
    stopTask<&PowerUpManager::runPowerUp>();
    activePowerUp = powerUpType;
    activePowerUpData.duration = durationOf(powerUpType);
    timeIsHeld = false;
    endsWithSpecial = activeSpecialPowerUp != SpecialPowerUpTypes::None && !kind.flies && powerUpType != Revive;

    hero().ShowTransition();
    AudioManager::instance->playSoundEffect(kind.sound);
    if (kind.ring && !endsWithSpecial) showRing(good(powerUpType).picture, activePowerUpData.duration);
    if (powerUpType == SpeedIncrease) hero().activeBike->ActivateSpeedBoost(true);
    if (powerUpType == HoverBoard) hero().ActivateHoverBoard(true);
    if (kind.flies) takeOff(powerUpType);
    if (!endsWithSpecial) startTask(runPowerUp());
}

void PowerUpManager::activatePowerUpHeadStart(PowerUpTypes powerUpType, int) {
    activePowerUp = powerUpType;
    hero().UpdateColliderWhenPowerupActivated();
}

void PowerUpManager::takeOff(PowerUpTypes flight) {
    flying = true;
    stopTask<&PowerUpManager::PowerupOverAction>();   // up there nothing hits him
    hero().DeActivatePlayerBlink(1);
    FlyCoinsManager::instance->SetTotalCoinGroupsToSpawn(hero().flyingSpeed * activePowerUpData.duration);
    FlyCoinsManager::instance->SpawnSkyCoins();
    if (flight == Sleigh) return hero().ActivateSleigh(true);
    if (flight == JetPack) {
        gameManager->portalCoinEntry = true;
        return hero().ActivateDrones(true);
    }
    hero().ActivateTobrinFlightMode(true);
    if (TopLeftPanel::instance) TopLeftPanel::instance->ActivateMatkiPowerup();
}

// Down to an empty road, however the flight has ended.
void PowerUpManager::land() {
    if (!flying) return;
    flying = false;
    InfiniteObjectGenerator::instance->ClearRoad(freeRoad);
    gameManager->portalCoinEntry = false;
    hero().activatePowerUp(activePowerUp, false);
    if (activePowerUp == JetPack) hero().ActivateDrones(false);
    if (activePowerUp == Sleigh) hero().ActivateSleigh(false);
    if (activePowerUp == Matki) {
        hero().ShowTransition();
        hero().ActivateTobrinFlightMode(false);
    }
    hero().ActivateBlobShadow(true);
}

// Not through the roof of a tunnel.
static bool canLand() {
    constexpr float descent = 40;   // metres
    const InfiniteObjectGenerator& road = *InfiniteObjectGenerator::instance;
    return std::ranges::none_of(std::array{0.f, descent}, [&](float ahead) {
        const auto town = road.townAt(ahead);
        return town && town->roofed;
    });
}

Task PowerUpManager::runPowerUp() {
    activePowerUpData.startTime = gameTime();
    const float duration = activePowerUpData.duration, blinkTime = float(hero().Blink_Time);
    if (powerUp(activePowerUp).flies) {
        const float notice = std::min(duration, 5.f);   // seconds: so far ahead nobody sees the road empty itself
        co_await seconds(duration - notice);
        InfiniteObjectGenerator::instance->ClearRoad(hero().flyingSpeed * notice + freeRoad,
                                                     hero().flyingSpeed * notice);
        co_await seconds(notice);
        co_await until(canLand);
        land();
        co_await seconds(landingGrace);
    } else if (powerUp(activePowerUp).protects) {
        co_await seconds(duration - blinkTime + 0.1f);
    } else {
        co_await seconds(duration);
        co_return deactivatePowerUp();
    }
    stopTask<&PowerUpManager::PowerupOverAction>();   // this blink is the longer one
    hero().ActivatePlayerBlink();
    co_await seconds(blinkTime);
    deactivatePowerUp();
}

// The time left is kept; afterwards its steps begin anew, the last blink in full.
void PowerUpManager::gamePaused(bool paused) {
    if (activePowerUp == None || endsWithSpecial || paused == timeIsHeld) return;
    timeIsHeld = paused;
    if (!paused) return void(startTask(runPowerUp()));
    stopTask<&PowerUpManager::runPowerUp>();
    activePowerUpData.calcuateNewDuration();
}

void PowerUpManager::deactivatePowerUp() {
    const PowerUpTypes ended = activePowerUp;
    if (ended == None) return;
    land();
    clearActive();
    if (gameManager->gameActive) AudioManager::instance->playSoundEffect(SoundEffects::PowerUpEnd);
    shields(ended) ? startGrace() : hero().DeActivatePlayerBlink(1);
    showButtons(true);
}

// Nothing hits him for a moment more.
void PowerUpManager::startGrace() {
    stopTask<&PowerUpManager::PowerupOverAction>();
    if (!flying) startTask(PowerupOverAction());
}

Task PowerUpManager::PowerupOverAction() {
    hero().ActivatePlayerBlink();
    co_await rideSeconds(float(hero().Blink_Time));
    hero().DeActivatePlayerBlink(1);
}

Task PowerUpManager::rideSeconds(float duration) {
    for (float passed = 0; passed < duration; passed += gameManager->_gamePaused ? 0 : frameTime())
        co_await nextFrame();
}

// Everything that the active power-up has switched on.
void PowerUpManager::clearActive() {
    const PowerUpTypes ended = activePowerUp;
    activePowerUp = None;
    endsWithSpecial = timeIsHeld = false;
    hideRing();
    hero().activatePowerUp(ended, false);
    if (shields(ended)) {
        hero().activeBike->ActivateSpeedBoost(false);
        hero().ResetColliderWhenPowerupDeactivated();
        gameManager->enemy->RunFar();
    }
    stopTask<&PowerUpManager::runPowerUp>();
}

void PowerUpManager::ActivateSpecialPowerUp(SpecialPowerUpTypes specialPowerUpType) {
    if (specialPowerUpType == SpecialPowerUpTypes::None) return;
    DeactivateSpecialPowerUp();
    SpecialPowerUpManager& owned = *SpecialPowerUpManager::instance;
    selection = owned.chosen(specialPowerUpType);
    const SpecialPowerUps& variant = owned.chosenVariant(specialPowerUpType);
    const bool onBoard = specialPowerUpType == SpecialPowerUpTypes::HoverBoard;
    const bool isMega = specialPowerUpType == SpecialPowerUpTypes::MegaHeadStart;

    bring(onBoard ? variant.linkedPowerUp : isMega ? MegaHeadStart : HeadStart);
    activeSpecialPowerUp = specialPowerUpType;
    hero().ActivateSpecialPowerUp(specialPowerUpType, true, true);
    showButtons(false);
    AudioManager::instance->playSoundEffect(onBoard ? SoundEffects::NanMagnet : SoundEffects::SpeedBoost);
    if (!onBoard) {
        showRing(isMega ? "Megaheadstart" : "Headstart", variant.duration());
        startTask(RunSpecialPowerUp(variant.duration()));
    } else {
        InGameRightPanel::instance->ResetTimers();
        InGameRightPanel::instance->AnimateHoverBoardFill();   // ends it, too
    }
}

// A special one brings another along, for as long as it lasts.
void PowerUpManager::bring(PowerUpTypes linked) {
    if (linked == None) return;
    deactivatePowerUp();
    activePowerUp = linked;
    endsWithSpecial = true;
    hero().activatePowerUp(linked, true);
}

// The road is empty as far as he rushes, and a little farther.
Task PowerUpManager::RunSpecialPowerUp(float duration) {
    InfiniteObjectGenerator& generator = *InfiniteObjectGenerator::instance;
    constexpr float refill = 1.4f;   // seconds before the end: so far ahead nobody sees things appear
    generator.EnableAllObstacles(false);
    co_await rideSeconds(duration - refill);
    generator.FillRoad(hero().forwardSpeed / frameTime() * refill + freeRoad);
    co_await rideSeconds(refill);
    DeactivateSpecialPowerUp();
}

void PowerUpManager::DeactivateSpecialPowerUp() {
    const SpecialPowerUpTypes ended = activeSpecialPowerUp;
    if (ended == SpecialPowerUpTypes::None) return;
    clearSpecial();
    if (ended == SpecialPowerUpTypes::HoverBoard) startGrace();
    showButtons(true);
}

void PowerUpManager::clearSpecial() {
    const SpecialPowerUpTypes ended = activeSpecialPowerUp;
    activeSpecialPowerUp = SpecialPowerUpTypes::None;
    hero().ActivateSpecialPowerUp(ended, false, false);
    hero().ResetColliderWhenPowerupDeactivated();
    if (endsWithSpecial) clearActive();
    InfiniteObjectGenerator::instance->EnableAllObstacles(true);
    stopTask<&PowerUpManager::RunSpecialPowerUp>();
}

void PowerUpManager::StopPowerUps() {
    showButtons(false);
    if (activePowerUp == None) return;
    land();
    clearActive();
    hero().DeActivatePlayerBlink(1);
}

void PowerUpManager::StopSpecialPowerUps() {
    if (activeSpecialPowerUp == SpecialPowerUpTypes::None) return;
    clearSpecial();
    hero().DeActivatePlayerBlink(1);
}

void PowerUpManager::reset() {
    StopPowerUps();
    StopSpecialPowerUps();
    InGameRightPanel::instance->ForceDisableHoverBoard();
    stopTask<&PowerUpManager::PowerupOverAction>();
    hero().DeActivatePlayerBlink(1);
    GUIManager::instance->DisableInGameRightPanelItems();
}
