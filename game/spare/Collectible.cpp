#include "spare/Collectible.h"

#include "base/DataManager.h"
#include "ui/AudioManager.h"

COMPONENT(Collectible);

void Collectible::onTriggerEnter(Collider&) {
    DataManager& data = *DataManager::instance;
    if (collectibleType == CollectibleType::token) {
        data.addToCurrency(1), data.setLevelPremiumCoins(1);
        if (data.getMusicState()) AudioManager::instance->playSoundEffect(SoundEffects::Collectable_Token);
    } else if (collectibleType == CollectibleType::safeBox) {
        data.SetNumOfMysteryBoxCollected(data.numOfMysteryBoxCollected + 1);
        AudioManager::instance->playSoundEffect(SoundEffects::SafeBox);
    }
}
