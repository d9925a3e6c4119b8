#include "ui/HUDPanel.h"

#include "base/Balances.h"
#include "base/DataManager.h"
#include "ui/CoinFlight.h"
#include "ui/CountUp.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/PriceTag.h"

#include <algorithm>

COMPONENT(HUDPanel);

void HUDPanel::onCreate() {
    Balances::onChange.add(this, &HUDPanel::countUp);
    CoinFlight::onHeldBack.add(this, &HUDPanel::Updatelabels);
}

void HUDPanel::onEnable() {
    Updatelabels();
    if (TimerMysteryBox) TimerMysteryBox->clickType = ClickType::OnClickTimerMysteryBox;
}

// He may spend what is still to arrive.
static int arrived(Money currency) { return std::max(balanceOf(currency) - CoinFlight::heldBack(currency), 0); }

void HUDPanel::Updatelabels() {
    const auto set = [](const Ref<Label>& label, int number) {
        if (label) label->text = std::to_string(number);
    };
    stopTask(coins), stopTask(tokens);
    set(_coinlabel, arrived(Money::Coins));
    set(premiumcurrencylabel, arrived(Money::Tokens));
    set(safeBoxInventorylabel, DataManager::instance->GetNumOfMysteryBoxCollected());
}

void HUDPanel::countUp() {
    const auto count = [this](TaskRef& running, const Ref<Label>& label, int number) {
        stopTask(running);
        if (label) running = startTask(countTo(label, number));
    };
    count(coins, _coinlabel, arrived(Money::Coins));
    count(tokens, premiumcurrencylabel, arrived(Money::Tokens));
    if (safeBoxInventorylabel)
        safeBoxInventorylabel->text = std::to_string(DataManager::instance->GetNumOfMysteryBoxCollected());
}
