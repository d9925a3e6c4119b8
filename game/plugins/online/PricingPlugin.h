// What things cost and what rewards hold, by name: "FB_REWARD", "CHEST_OF_COINS", "AD_OF_GEMS" ...
//
//     if (const auto chest = PricingPlugin::GetItem("CHEST_OF_COINS"))
//         price = chest->GetPrice_Int(CurrencyPricingTool::Gems);
//
// A table is there from the start: the one that a server sent last, or the one that the game brought along.
#pragma once

#include "plugins/online/PricingItem.h"

#include <functional>
#include <memory>

struct PricingPlugin {
    // The callback comes on the main thread, also when no server sent a table.
    static void RefreshPricingItems(std::function<void()> callback, int timeoutInSec);
    static bool IsInitialized();                                                      // something has a price
    static std::shared_ptr<const PricingItem> GetItem(const std::string& itemName);   // none when there is no such item
    static bool ShouldUseOldPlugin();                                                 // decided once for each start

private:
    using Table = std::shared_ptr<const PricingItemCollection>;
    STATIC(Table, itemCollection);
    static const Table& table();
};
