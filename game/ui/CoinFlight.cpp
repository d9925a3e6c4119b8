#include "ui/CoinFlight.h"

#include "hud/EndGamePanel.h"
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
    const auto results = page ? page->get<EndGamePanel>() : nullptr;
    const auto menu = page ? page->get<HUDPanel>() : nullptr;
    const bool coins = currency == Money::Coins;
    const Ref<Label> balance = results ? (coins ? results->CurrentCoins : results->CurrentPremiumCoins)
                               : menu  ? (coins ? menu->_coinlabel : menu->premiumcurrencylabel)
                                       : nullptr;
    return balance ? balance->object->parent()->child("Icon") : nullptr;
}

void CoinFlight::hold(Price won) { held = won; }
int CoinFlight::heldBack(Money currency) { return held.currency == currency ? held.amount : 0; }

void CoinFlight::release() {
    if (held.amount > 0) start();
}

void CoinFlight::start() {
    if (instance) instance->restartTask(instance->send());
}

Task CoinFlight::send() {
    co_await nextFrame();
    co_await until([] {
        return GameManager::instance->gameActive ||
               (counterInFront(held.currency) && !PopupManager::GetInstance()->blocks());
    });
    const Price won = held;
    const int pieces = won.amount > 0 ? std::min(won.amount, coins) : coins;
    const Ref<Object> counter = counterInFront(won.currency);
    for (int piece = 1; piece <= pieces && counter && counter->isActiveInScene(); ++piece) {
        startTask(flyTo(counter, won.amount - won.amount * piece / pieces));
        co_await seconds(0.07);
    }
    if (counter) co_await seconds(0.45);
    held = {};
    if (GUIManager::instance->guiState != GUIState::EndGame) co_return;   // elsewhere they count by themselves
    EndGamePanel::instance->CoinUpdate();
    EndGamePanel::instance->TokenUpdate();
}

Task CoinFlight::flyTo(Ref<Object> counter, int left) {
    const Ref<Object> flying = clone(coin, object);
    flying->get<Sprite>()->sprite = spriteOf(held.currency);
    moveTo(flying, object->toLocal(counter->position()), 0.45f, Ease::In);
    co_await seconds(0.45);
    flying->destroy();
    held.amount = std::min(held.amount, left);
    AudioManager::instance->playSoundEffect(SoundEffects::NanCollected);
}
