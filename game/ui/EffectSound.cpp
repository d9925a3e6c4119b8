#include "ui/EffectSound.h"

COMPONENT(EffectSound);

void EffectSound::playEffect() { AudioManager::instance->playSoundEffect(soundEffect); }

void EffectSound::onEnable() {
    if (onShow) playEffect();
}
