#include "plugins/online/PricingPlugin.h"

#include "plugins/online/PricingTool.h"

using namespace QxPlugins::Pricing;

const PricingPlugin::Table& PricingPlugin::table() {
    if (!itemCollection) {
        const auto list = Deprecated::ParseServerResponse(
            readFile("data/VelmoraGamesData/pricing_tool_data/pricing_data_android.txt"));
        itemCollection = std::make_shared<const PricingItemCollection>(
            Deprecated::toPricingItems(list.value_or(Deprecated::ItemCollection())));
    }
    return itemCollection;
}

void PricingPlugin::RefreshPricingItems(std::function<void()> callback, int) {
    if (callback) callback();
}

bool PricingPlugin::IsInitialized() { return !table()->items.empty(); }
bool PricingPlugin::ShouldUseOldPlugin() { return true; }

std::shared_ptr<const PricingItem> PricingPlugin::GetItem(const std::string& itemName) {
    const Table& items = table();
    return {items, items->GetItem(itemName)};   // it lives on when a new table replaces this one
}
