#include "spare/ClipCalls.h"

#include "boss/EnemyVFXManager.h"
#include "intro/NarrativeManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"

COMPONENT(RiderCalls);
COMPONENT(EnemyCalls);
COMPONENT(NarrativeCalls);

// Long enough for the state machine to act on it.
void RiderCalls::pulse(const char* move) {
    get<Animator>()->set(move, true);
    callLater(0.1, [this, move] { get<Animator>()->set(move, false); });
}

void RiderCalls::PlayCarCrash() {
    get<Animator>()->set("Speed", 0);
    pulse("CarCrash");
}

void RiderCalls::ResetSlow() { get<PlayerController>()->slowDownWorld = false; }

void RiderCalls::EnableHoverBoard(int on) {
    const auto board = get<PlayerController>()->_HoverBoard;
    if (!board || !board->isActive()) return;
    if (on) PowerUpManager::instance->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);
    board->setActive(on);
}

void RiderCalls::PlaySuperSonicSpeedVFX(int on) { get<PlayerController>()->powerUpEffectsList.at(8)->setActive(on); }

void RiderCalls::PlayParticleSystem(Emitter& particle, bool paused, bool isparticlepause) {
    if (paused && particle.isPlaying()) particle.pause();
    if (!paused && isparticlepause) particle.play();
}

void RiderCalls::WaitAndResumeParticles() {
    callLater(0.01, [this] {
        const PlayerController& hero = *get<PlayerController>();
        for (const auto& effect : {hero.doubleCoinParticleSystem, hero.collisionParticleSystem})
            if (effect) effect->hold(false);
    });
}

void EnemyCalls::PlayLaughSFX() { AudioManager::instance->playSoundEffect(SoundEffects::GrodokLaughterSfx); }
void EnemyCalls::BossFightRewardSFX() { AudioManager::instance->playSoundEffect(SoundEffects::BossFightRewardSFX); }
void EnemyCalls::ShowReviveEffect() {
    callLater(5, [this] { get<EnemyVFXManager>()->ShowReviveEffect(); });
}

void NarrativeCalls::PlayVoiceOver() {
    if (voiceOver != SoundEffects::Last) AudioManager::instance->playSoundEffect(voiceOver);
}

// The hero himself takes his figure's place.
void NarrativeCalls::SwitchToPlayerController() {
    NarrativeManager::instance->GetActiveProfile().player->setActive(false);
    PlayerController::instance->EnableDisablePlayer(true);
}
