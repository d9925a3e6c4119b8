#include "boss/PanjaAttack.h"

#include "boss/AIBrain.h"
#include "boss/BossFight.h"
#include "hud/TopLeftPanel.h"
#include "run/GameManager.h"
#include "stage/animator.h"
#include "ui/AudioManager.h"

COMPONENT(PanjaAttack);

void PanjaAttack::StartAttack() {
    PlayerController& hero = *get<PlayerController>();
    hero.slowDownWorld = false;
    hero.panjaAttackMode = true;
    GameManager::instance->enemy->PrepareForHit();
}

void PanjaAttack::ShowTrail() {
    AudioManager::instance->playSoundEffect(SoundEffects::MarvekDeflectSfx);
    slashEffect->setActive(false);
    slashEffect->setActive(true);
}

void PanjaAttack::PlayFinalAttackSFX() { AudioManager::instance->playSoundEffect(SoundEffects::FinalAttackSFX); }

void PanjaAttack::BossFightHitSFX() { BossFight::instance->TriggerBossFightHit(); }

void PanjaAttack::ExecuteAttack() {
    get<PlayerController>()->panjaAttackMode = false;
    GameManager::instance->enemy->FlyAway();
    BossFight::instance->RainCoins();
}

// His next move calls it, too, if that comes sooner.
void PanjaAttack::AttackEnd() {
    get<Animator>()->go("Run", 0.12f);
    TopLeftPanel::instance->DispenseBossFightReward();
}
