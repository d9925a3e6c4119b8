#include "run/PlayerController.h"
#include "heroes/SpecialPowerUpManager.h"
#include "hud/InGameRightPanel.h"
#include "run/BikeDummy.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "run/PowerUpManager.h"
#include "run/PowerUps.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "world/FlyCoinsManager.h"
#include "world/InfiniteObjectGenerator.h"

namespace {

constexpr int transitionEffect = 4;   // among the particles

void show(const Ref<Object>& object, bool visible) {
    if (object) object->setActive(visible);
}

}   // namespace

void PlayerController::activatePowerUp(PowerUpTypes powerUpType, bool activate) {
    if (powerUpType == PowerUpTypes::CoinMagnet) {
        show(coinMagnetTrigger, activate);
        GameManager::instance->isCoinMagnetActivated = activate;
    }
    if (activate && PowerUpManager::instance->activeSpecialPowerUp != SpecialPowerUpTypes::None) return;
    if (powerUpType == PowerUpTypes::HoverBoard && !activate) ActivateHoverBoard(false);
    const int effect = powerUp(powerUpType).effect;
    if (effect >= 0 && effect < int(powerUpEffectsList.size())) show(powerUpEffectsList[std::size_t(effect)], activate);
    const Ref<Emitter> sparks = powerUpType == PowerUpTypes::DoubleCoin      ? doubleCoinParticleSystem
                                : powerUpType == PowerUpTypes::Invincibility ? invinciblityParticleSystem
                                                                             : nullptr;
    if (sparks) activate ? sparks->play() : sparks->stop();
}

void PlayerController::ActivateSpecialPowerUp(SpecialPowerUpTypes powerUpType, bool activate, bool showTransition) {
    const std::vector<SpecialPowerUpsRefData>* variants = nullptr;
    switch (powerUpType) {
        case SpecialPowerUpTypes::None: return;
        case SpecialPowerUpTypes::HoverBoard:
            if (!_HoverBoard) return;
            ActivateHoverBoard(activate);
            variants = &hoverBoardRefs;
            break;
        case SpecialPowerUpTypes::HeadStart:
            activeBike->ActivateHeadStart(activate);
            show(coinMagnetTrigger, activate || gameManager->isCoinMagnetActivated);
            variants = &headStartRefs;
            break;
        case SpecialPowerUpTypes::MegaHeadStart:
            activeBike->ActivateMegaHeadStart(activate);
            show(coinMagnetTrigger, activate || gameManager->isCoinMagnetActivated);
            variants = &megaHeadStartRefs;
            break;
    }
    if (showTransition) ShowTransition();
    const std::size_t chosen = SpecialPowerUpManager::instance->chosen(powerUpType);
    if (chosen >= variants->size()) return;
    const SpecialPowerUpsRefData& variant = (*variants)[chosen];
    if (powerUpType != SpecialPowerUpTypes::HoverBoard)
        show(variant.linkedObject, activate);
    else if (activate && variant.linkedObject)   // the others go; this one hides with all of them
        for (Object* board : _HoverBoard->children()) board->setActive(board == variant.linkedObject);
    show(variant.linkedVFX, activate);
}

void PlayerController::ActivateHoverBoard(bool active) {
    if (!_HoverBoard) return;
    if (!active && InGameRightPanel::instance) InGameRightPanel::instance->depletionTimer = 1;   // its button rests now
    _HoverBoard->setActive(active);
    IsHoverboardActive = active;
    playerAnimation->EnableHoverBoardMode(active);
}

void PlayerController::ShowTransition() {
    const GUIState screen = GUIManager::instance->guiState;
    if (screen != GUIState::InGame && screen != GUIState::Pause) return;
    if (particleSystemsForVFX.size() <= transitionEffect || !particleSystemsForVFX[transitionEffect]) return;
    particleSystemsForVFX[transitionEffect]->object->setActive(true);
    particleSystemsForVFX[transitionEffect]->play();
}

// He lies in the wind during a head start.
void PlayerController::UpdateColliderWhenPowerupActivated() {
    const auto capsule = get<CapsuleCollider>();
    capsule->axis = Axis::Z;
    capsule->height = 2.5f;
}

void PlayerController::ResetColliderWhenPowerupDeactivated() {
    get<CapsuleCollider>()->axis = Axis::Y;
    setBodySize(false);
}

// What all flights have in common: no weight, clouds around him, coins in the sky.
void PlayerController::fly(bool on) {
    dronesActive = on;
    gravity = on ? 0 : -jumpDownwardForce;
    playerAnimation->run();
    show(gameManager->m_FlyClouds, on);
    if (on) {
        isJumping = false;
        if (isSliding) stopSlide(false);
        ActivateBlobShadow(false);
        FlyCoinsManager::instance->AttachSkyCoinsToPlatform();
    } else {
        infiniteObjectGenerator->JetpackFound = false;
        FlyCoinsManager::instance->ActivateSkyCoins(false);
    }
}

void PlayerController::ActivateDrones(bool active) {
    activeBike->ActivateDrones(active);
    fly(active);
    playerAnimation->fly(active);
    AudioManager::instance->playloopableSoundEffects(active, SoundEffects::Rocket_Expulsion);
}

void PlayerController::ActivateSleigh(bool active) {
    if (!_Santa) return;
    _Santa->setActive(active);
    activeBike->object->setActive(!active);
    fly(active);
    playerAnimation->Sfly(active);
    AudioManager::instance->playloopableSoundEffects(active, SoundEffects::Rocket_Expulsion);
}

// The festival's pot carries him: he is inside.
void PlayerController::ActivateTobrinFlightMode(bool active) {
    EnableDisablePlayer(!active);
    show(flyingPot, active);
    fly(active);
    playerAnimation->fly(active);
    if (!active && GameManager::instance->shouldPlayerRun)
        AudioManager::instance->playSoundEffect(SoundEffects::Parachute);
}

// On the road, whatever went before.
void PlayerController::ResetFly() {
    dronesActive = false;
    gravity = -jumpDownwardForce;
    show(GameManager::instance->m_FlyClouds, false);
    activeBike->ActivateDrones(false);
    playerAnimation->fly(false);
    playerAnimation->Sfly(false);
    Run();
    const Vector3 place = object->localPosition();
    object->setLocalPosition({place.x, Vertical_Position, place.z});
}

void PlayerController::ActivateBlobShadow(bool visible) { playerAnimation->DisablePlayerShadow(visible); }

void PlayerController::coinCollected() {
    if (coinCollectionParticleSystem) coinCollectionParticleSystem->play();
}

void PlayerController::ResetParticles() {
    for (const auto& effect : particleSystemsForVFX)
        if (effect) effect->stop();
}
