// The newer price table, which a server sends whole or in part. The game reads it through PricingPlugin.
#pragma once

#include "plugins/online/PricingItem.h"

struct Pricing {
    static const PriceTable& GetItems();   // the last good one that a server sent, else the one that came with the game

    // What a server's reply makes of the current table; none when it is of no use.
    static PriceTable Merged(const PricingItemCollection& current, const std::string& reply);

    static Task RefreshPricingItems(int timeoutInSec);

private:
    STATIC(PriceTable, pricingItemCollection);   // none before somebody asks
    static PriceTable GetLocalPricingDataCollection();
};
