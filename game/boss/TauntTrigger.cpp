#include "boss/TauntTrigger.h"

#include "ui/AudioManager.h"

COMPONENT(TauntTrigger);

void TauntTrigger::onTriggerEnter(Collider& other) {
    if (other.object->layer() == layerNamed("AI")) AudioManager::instance->playSoundEffect(SoundEffects::Grodok_Taunt);
}
