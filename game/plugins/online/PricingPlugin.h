// What things cost and what rewards hold, by name: "FB_REWARD", "CHEST_OF_COINS", "AD_OF_GEMS" ...
//
//     if (const auto chest = PricingPlugin::GetItem("CHEST_OF_COINS"))
//         price = chest->GetPrice_Int(Globals::CurrencyPricingTool::Gems);
#pragma once

#include "plugins/online/PricingItem.h"

struct PricingPlugin {
    // The callback comes on the main thread, also when only the stored or the shipped table could be read.
    static void RefreshPricingItems(std::function<void()> callback, int timeoutInSec);
    static bool IsInitialized();
    static std::shared_ptr<PricingItem> GetItem(const std::string& itemName);   // none when there is no such item
    static bool ShouldUseOldPlugin();                                           // decided once for each start
};
