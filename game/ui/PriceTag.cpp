#include "ui/PriceTag.h"

#include "base/DataManager.h"
#include "ui/Buttons.h"

COMPONENT(PriceTag);

int balanceOf(Money currency) {
    const DataManager& data = *DataManager::instance;
    return currency == Money::Coins ? data.GetTotalCoins() : data.GetReviveCount();
}

const char* spriteOf(Money currency) { return currency == Money::Coins ? "coin" : "shop_revive"; }

void showPrice(Object& button, const Price& price) {
    const char* const color = price.amount > balanceOf(price.currency) ? "button_steel"
                              : price.currency == Money::Coins         ? "button_saffron"
                                                                       : "button_indigo";
    paint(button, color);
    button.child("Icon")->get<Sprite>()->sprite = spriteOf(price.currency);
    button.child("Text")->get<Label>()->text = std::to_string(price.amount);
}

void PriceTag::show(const Price& price) {
    const int left = balanceOf(price.currency) - price.amount;
    showPrice(*object, price);
    missing->object->setActive(left < 0);
    missing->text = std::to_string(left);
}
