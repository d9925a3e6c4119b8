#include "boss/EnemyVFXManager.h"

#include "run/GameManager.h"
#include "stage/emitter.h"

COMPONENT(EnemyVFXManager);

namespace {

void replay(const Ref<Object>& effect, bool play = true) {
    if (!effect) return;
    effect->setActive(false);
    effect->setActive(play);
}

}   // namespace

void EnemyVFXManager::onStart() { GameManager::instance->onPauseGame.add(this, &EnemyVFXManager::GamePaused); }

void EnemyVFXManager::GamePaused(bool paused) {
    for (Emitter* emitter : object->getAllInChildren<Emitter>()) emitter->hold(paused);
}

void EnemyVFXManager::PlayHitEffect(bool play) {
    const bool colours = GameManager::instance->activeFestival == Festival::Holi && festivalHitEffect;
    replay(colours ? festivalHitEffect : hitEffect, play);
}

void EnemyVFXManager::PlayLeviationEffect(bool play) { replay(leviationEffect, play); }

void EnemyVFXManager::ShowReviveEffect() { replay(reviveEffect); }

void EnemyVFXManager::PlayProjectileSpawnEffect(int index) {
    if (index >= 0 && index < int(projectileSpawnEffects.size())) replay(projectileSpawnEffects[std::size_t(index)]);
}

void EnemyVFXManager::showAttachments(bool visible) {
    for (const auto& attachment : bossfightAttachments) attachment->setActive(visible);
}

void EnemyVFXManager::ResetParticles() {
    for (const auto& effect : {hitEffect, festivalHitEffect, leviationEffect, reviveEffect}) replay(effect, false);
    for (const auto& effect : projectileSpawnEffects) replay(effect, false);
}
