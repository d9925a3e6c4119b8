#include "ui/Purchase.h"

#include "base/DataManager.h"
#include "store/StoreScreens.h"
#include "ui/TooEarly.h"

#include <algorithm>

bool buy(Price price, const std::string& what, const std::function<void()>& goods) {
    DataManager& data = *DataManager::instance;
    const bool coins = price.currency == Money::Coins;
    const int cost = std::max(price.amount, 0);
    const int missing = cost - (coins ? data.GetTotalCoins() : data.GetReviveCount());
    if (missing > 0) {
        const InsufficientType type = coins ? InsufficientType::Coins : InsufficientType::Tokens;
        StoreScreens::instance->ShowInsufficientCurrencyPopup(type, missing, false);
        return false;
    }
    if (coins) {
        data.adjustTotalCoins(-cost, what);
        data.SpentCoinOnShopping(cost);
    } else {
        data.UpdateReviveCount(-cost, what);
    }
    if (goods) goods();
    data.Save();
    TooEarly::guard();   // a double click would buy the next level, too, at a price that nobody has seen
    return true;
}
