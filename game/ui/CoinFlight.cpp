#include "ui/CoinFlight.h"

#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/HUDPanel.h"
#include "ui/PopupManager.h"
#include "ui/PriceTag.h"

#include <algorithm>

COMPONENT(CoinFlight);

static Ref<Object> counterInFront(Money currency) {
    const Object* page = GUIManager::instance->panel(GUIManager::instance->guiState);
    const auto balances = page ? page->get<HUDPanel>() : nullptr;
    if (!balances) return nullptr;
    const Ref<Label>& counter = currency == Money::Coins ? balances->_coinlabel : balances->premiumcurrencylabel;
    return counter ? counter->object->parent()->child("Icon") : nullptr;
}

void CoinFlight::hold(Price won, Object* from) { held = won, origin = from; }
int CoinFlight::heldBack(Money currency) { return held.currency == currency ? held.amount : 0; }

void CoinFlight::release(float wait) {
    if (held.amount > 0 && instance) instance->restartTask(instance->send(wait));
}

Task CoinFlight::send(float wait) {
    co_await nextFrame();
    co_await seconds(wait);
    co_await until([] {
        return GameManager::instance->gameActive ||
               (counterInFront(held.currency) && !PopupManager::GetInstance()->blocks());
    });
    const Price won = held;
    const int pieces = std::min(won.amount, coins);
    const Ref<Object> counter = counterInFront(won.currency);
    for (int piece = 1; piece <= pieces && counter && counter->isActiveInScene(); ++piece) {
        startTask(flyTo(counter, won.amount - won.amount * piece / pieces));
        co_await seconds(0.07);
    }
    if (counter) co_await seconds(0.45);
    held = {};
}

Task CoinFlight::flyTo(Ref<Object> counter, int left) {
    const Ref<Object> flying = clone(coin, object);
    flying->get<Sprite>()->sprite = spriteOf(held.currency);
    if (origin) flying->setPosition(origin->position());
    moveTo(flying, object->toLocal(counter->position()), 0.45f, Ease::In);
    co_await seconds(0.45);
    flying->destroy();
    held.amount = std::min(held.amount, left);
    AudioManager::instance->playSoundEffect(SoundEffects::NanCollected);
}
