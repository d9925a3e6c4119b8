#include "ui/HUDPanel.h"

#include "base/DataManager.h"
#include "ui/CoinFlight.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/PriceTag.h"

#include <algorithm>

COMPONENT(HUDPanel);

void HUDPanel::onEnable() {
    Updatelabels();
    if (TimerMysteryBox) TimerMysteryBox->clickType = ClickType::OnClickTimerMysteryBox;
}

// He may spend what is still to arrive.
static int arrived(Money currency) { return std::max(balanceOf(currency) - CoinFlight::heldBack(currency), 0); }

void HUDPanel::Updatelabels() {
    coins = arrived(Money::Coins), tokens = arrived(Money::Tokens);
    write();
}

static bool approach(int& shown, int balance) {
    const int way = balance - shown;
    shown += way / 8 != 0 ? way / 8 : std::clamp(way, -1, 1);
    return way != 0;
}

void HUDPanel::onFrame() {
    const bool first = approach(coins, arrived(Money::Coins));
    if (approach(tokens, arrived(Money::Tokens)) || first) write();
}

void HUDPanel::write() {
    const auto set = [](const Ref<Label>& label, int number) {
        if (label) label->text = std::to_string(number);
    };
    set(_coinlabel, coins);
    set(premiumcurrencylabel, tokens);
    set(safeBoxInventorylabel, DataManager::instance->GetNumOfMysteryBoxCollected());
}
