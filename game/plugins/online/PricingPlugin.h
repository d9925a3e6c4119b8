// What things cost and what rewards hold, by name: "FB_REWARD", "CHEST_OF_COINS", "AD_OF_GEMS" ...
//
//     if (const auto chest = PricingPlugin::GetItem("CHEST_OF_COINS"))
//         price = chest->GetPrice_Int(CurrencyPricingTool::Gems);
//
// A table is there from the start: the last good one that a server sent, else the one that came with the game.
#pragma once

#include "plugins/online/PricingItem.h"

#include <functional>

struct PricingPlugin {
    // Asks the server. The callback comes on the main thread, also when there is no new table.
    static void RefreshPricingItems(std::function<void()> callback, int timeoutInSec);

    static std::shared_ptr<const PricingItem> GetItem(const std::string& itemName);   // none when there is no such item
    static bool IsInitialized();
    static bool ShouldUseOldPlugin();   // decided once for each start

private:
    STATIC(std::optional<bool>, shouldUseOldPlugin);
};
