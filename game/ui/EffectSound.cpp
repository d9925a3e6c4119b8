#include "ui/EffectSound.h"

#include "widgets/interface.h"

COMPONENT(EffectSound);

void EffectSound::onEnable() {
    if (onShow) AudioManager::instance->playSoundEffect(soundEffect);
}

// Nobody hears what a page hides.
void EffectSound::playEffect() {
    if (effectsRandom().range(0.f, 1.f) < rests || Interface::current().coversGame()) return;
    AudioManager::instance->playSoundEffect(soundEffect);
}
