#include "ui/EffectSound.h"

#include "widgets/interface.h"

COMPONENT(EffectSound);

void EffectSound::onEnable() {
    if (onShow) AudioManager::instance->playSoundEffect(soundEffect);
}

// Nobody hears what a page hides.
void EffectSound::playEffect() {
    if (!Interface::current().coversGame()) AudioManager::instance->playSoundEffect(soundEffect);
}
