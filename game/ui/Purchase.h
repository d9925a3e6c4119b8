#pragma once

#include "plugins/core/QxAnalyticsManager.h"

#include <functional>

struct Price {
    int amount = 0;
    Money currency = Money::Coins;
};

// The one way to buy. Takes the money, hands over the goods and writes both down together, so that no kill can come
// between; only then are they shown. With too little money it shows what is missing, and says false.
// A price from afar may be wrong, but never pays the player.
bool buy(Price price, const std::string& what, const std::function<void()>& goods = {});
