#include "ui/CoinFlight.h"

#include "hud/EndGamePanel.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/HUDPanel.h"
#include "ui/PopupManager.h"

COMPONENT(CoinFlight);

static Ref<Object> counterInFront() {
    const Object* page = GUIManager::instance->panel(GUIManager::instance->guiState);
    const auto results = page ? page->get<EndGamePanel>() : nullptr;
    const auto menu = page ? page->get<HUDPanel>() : nullptr;
    const Ref<Label> balance = results ? results->CurrentCoins : menu ? menu->_coinlabel : nullptr;
    return balance ? balance->object->parent()->child("Icon") : nullptr;
}

void CoinFlight::start() {
    if (instance) instance->restartTask(instance->send());
}

Task CoinFlight::send() {
    co_await nextFrame();
    co_await until([] { return !PopupManager::GetInstance()->blocks(); });
    const Ref<Object> counter = counterInFront();
    if (!counter) co_return;
    for (int i = 0; i < coins; ++i) {
        startTask(flyTo(counter));
        co_await seconds(0.07);
    }
    co_await seconds(0.45);
    if (GUIManager::instance->guiState != GUIState::EndGame) co_return;   // elsewhere they count by themselves
    EndGamePanel::instance->CoinUpdate();
    EndGamePanel::instance->TokenUpdate();
}

Task CoinFlight::flyTo(Ref<Object> counter) {
    const Ref<Object> flying = clone(coin, object);
    moveTo(flying, object->toLocal(counter->position()), 0.45f, Ease::In);
    co_await seconds(0.45);
    flying->destroy();
    AudioManager::instance->playSoundEffect(SoundEffects::NanCollected);
}
