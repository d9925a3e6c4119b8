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
    const auto counters = page ? page->get<HUDPanel>() : nullptr;
    if (!counters || PopupManager::GetInstance()->blocks()) return nullptr;
    const Ref<Label> balance = currency == Money::Coins ? counters->_coinlabel : counters->premiumcurrencylabel;
    return balance ? balance->object->parent()->child("Icon") : nullptr;
}

void CoinFlight::hold(Price won) {
    held[won.currency] += std::max(won.amount, 0);
    onHeldBack();
}

void CoinFlight::release(Object* from, double after) {
    if (!instance) return;
    instance->start = from ? from : instance->object;
    instance->restartTask(instance->send(after));
}

Task CoinFlight::send(double after) {
    co_await seconds(after);
    for (const Money currency : {Money::Coins, Money::Tokens}) {
        const int won = held[currency], pieces = std::min(won, coins);
        if (won == 0) continue;
        co_await until([&] { return GameManager::instance->gameActive || counterInFront(currency); });
        const Ref<Object> counter = counterInFront(currency);
        const auto isThere = [&] { return counter && counter->isActiveInScene(); };   // he may go on
        for (int piece = 1; piece <= pieces && isThere(); ++piece) {
            startTask(flyTo(counter, {won * piece / pieces - won * (piece - 1) / pieces, currency}));
            co_await seconds(0.07);
        }
        if (isThere()) co_await seconds(0.45);
        held[currency] = 0;
        onHeldBack();
    }
}

Task CoinFlight::flyTo(Ref<Object> counter, Price share) {
    const Ref<Object> flying = clone(coin, object);
    flying->get<Sprite>()->sprite = spriteOf(share.currency);
    if (start) flying->setPosition(start->position());
    moveTo(flying, object->toLocal(counter->position()), 0.45f, Ease::In);
    const double arrival = gameTime() + 0.45;
    const auto isThere = [&] { return counter->isActiveInScene(); };
    co_await until([&] { return gameTime() >= arrival || !isThere(); });
    flying->destroy();
    held[share.currency] = std::max(held[share.currency] - share.amount, 0);
    onHeldBack();
    if (isThere()) AudioManager::instance->playSoundEffect(SoundEffects::NanCollected);
}
