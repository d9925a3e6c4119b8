#include "store/StoreItem.h"

#include "ui/AudioManager.h"

COMPONENT(StoreItem);

void StoreItem::show(const std::string& name, const std::string& use, Price cost) {
    title->text = name;
    info->text = use;
    price->object->parent()->setActive(cost.amount >= 0);   // with what is missing for it
    if (done) done->setActive(cost.amount < 0);
    if (cost.amount >= 0) price->show(cost);
}

void StoreItem::showDiscount(const std::string& words) {
    discount->text = words;
    discount->object->parent()->setActive(!words.empty());
}

void StoreItem::showOwned(int owned) {
    count->text = std::to_string(owned);
    count->object->parent()->setActive(owned > 0 && !levels);
    const int before = std::exchange(lastOwned, owned);
    if (before == unknown || owned <= before) return;
    punchScale(object, {0.06f, 0.06f, 0}, 0.3f);
    punchScale(picture, {0.35f, 0.35f, 0}, 0.45f);
    AudioManager::instance->playSoundEffect(SoundEffects::PowerUpSoundEffect);
}
