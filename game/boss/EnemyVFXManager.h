#pragma once

#include "engine.h"

// The effects around the enemy. To begin one again it is hidden and shown.
class EnemyVFXManager : public Component {
public:
    FIELD(Ref<Object>, hitEffect);
    FIELD(Ref<Object>, festivalHitEffect);   // while colours are thrown
    FIELD(Ref<Object>, leviationEffect);
    FIELD(Ref<Object>, reviveEffect);
    FIELD(std::vector<Ref<Object>>, bossfightAttachments);     // worn in the fight only
    FIELD(std::vector<Ref<Object>>, projectileSpawnEffects);   // by lanes

    void onStart() override;

    void PlayHitEffect(bool play);
    void PlayLeviationEffect(bool play);
    void ShowReviveEffect();
    void PlayProjectileSpawnEffect(int index);
    void showAttachments(bool visible);
    void ResetParticles();

private:
    void GamePaused(bool paused);
};
