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

// The player may spend what is still to arrive.
static int arrived(Money currency) { return std::max(balanceOf(currency) - CoinFlight::heldBack(currency), 0); }

static void write(const Ref<Label>& label, int number) {
    if (label) label->text = std::to_string(number);
}

void HUDPanel::Updatelabels() {
    stopTask(coins), stopTask(tokens);
    write(_coinlabel, arrived(Money::Coins));
    write(premiumcurrencylabel, arrived(Money::Tokens));
    write(safeBoxInventorylabel, DataManager::instance->GetNumOfMysteryBoxCollected());
}

void HUDPanel::countUp() {
    const auto count = [this](TaskRef& running, const Ref<Label>& label, int number) {
        stopTask(running);
        if (label) running = startTask(countTo(label, number));
    };
    count(coins, _coinlabel, arrived(Money::Coins));
    count(tokens, premiumcurrencylabel, arrived(Money::Tokens));
    write(safeBoxInventorylabel, DataManager::instance->GetNumOfMysteryBoxCollected());
}
