#include "ui/PriceTag.h"

#include "base/Balances.h"
#include "base/DataManager.h"
#include "base/Globals.h"
#include "ui/Buttons.h"

COMPONENT(PriceTag);

int balanceOf(Money currency) {
    const DataManager& data = *DataManager::instance;
    return currency == Money::Coins ? data.GetTotalCoins() : data.GetReviveCount();
}

const char* spriteOf(Money currency) { return currency == Money::Coins ? "coin" : "shop_revive"; }

void PriceTag::onCreate() { Balances::onChange.add(this, &PriceTag::refresh); }

void PriceTag::show(const Price& price) {
    this->price = price;
    setEnabled(true);
    refresh();
}

void PriceTag::refresh() {
    if (!isEnabled()) return;
    const int left = balanceOf(price.currency) - price.amount;
    paint(*object, left < 0 ? "button_steel" : price.currency == Money::Coins ? "button_saffron" : "button_indigo");
    const auto icon = object->child("Icon"), text = object->child("Text");
    icon->setActive(price.amount > 0);
    icon->get<Sprite>()->sprite = spriteOf(price.currency);
    text->get<Label>()->text = price.amount > 0 ? std::to_string(price.amount) : Globals::GetText("Free");
    if (!missing) return;
    missing->object->setActive(left < 0);
    missing->text = std::to_string(left);
}
