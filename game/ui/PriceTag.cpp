#include "ui/PriceTag.h"

#include "run/DataManager.h"

COMPONENT(PriceTag);

int balanceOf(Money currency) {
    const DataManager& data = *DataManager::instance;
    return currency == Money::Coins ? data.GetTotalCoins() : data.GetReviveCount();
}

void PriceTag::show(Price price) {
    const bool coins = price.currency == Money::Coins;
    const int balance = balanceOf(price.currency);
    const bool affordable = price.amount <= balance;
    icon->sprite = coins ? "coin" : "shop_revive";
    number->text = std::to_string(price.amount);
    get<Button>()->normalSprite = get<Sprite>()->sprite = !affordable ? "button_steel"
                                                          : coins     ? "button_saffron"
                                                                      : "button_indigo";
    missing->object->setActive(!affordable);
    missing->text = std::to_string(balance - price.amount);
}
