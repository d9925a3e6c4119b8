#include "plugins/online/Pricing.h"

#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/Answer.h"

static std::string pathForLocalPricingData() {
    return QxPluginHost::GetQxPluginsDataFolderPath() + "/items_data_v2.bin";
}

const PriceTable& Pricing::GetItems() {
    if (!pricingItemCollection) pricingItemCollection = GetLocalPricingDataCollection();
    return pricingItemCollection;
}

PriceTable Pricing::GetLocalPricingDataCollection() {
    auto table = PricingItemCollection::ParseFromJsonString(readEnciphered(pathForLocalPricingData()));
    if (!table || !table->IsValid()) {
        table = PricingItemCollection::ParseFromJsonString(
            Util::ReadFileFromResourceFolder("VelmoraGamesData/pricing_tool_data/pricing_data_android_v2.txt"));
        if (table) table->serverItemVersion = -1;   // so that a server sends all of its own
    }
    return std::make_shared<const PricingItemCollection>(table.value_or(PricingItemCollection()));
}

PriceTable Pricing::Merged(const PricingItemCollection& current, const std::string& reply) {
    const auto fresh = PricingItemCollection::ParseFromJsonString(reply);
    if (!fresh || fresh->error) return nullptr;
    PricingItemCollection table = fresh->shouldMergeWithLocalData ? current : PricingItemCollection();
    table.Merge(*fresh);
    return table.IsValid() ? std::make_shared<const PricingItemCollection>(std::move(table)) : nullptr;
}

Task Pricing::RefreshPricingItems(int timeoutInSec) {
    const PriceTable current = GetItems();
    Answer answer("Pricing_Server_Response",
                  post(ProjectManager::GetInstance().pricingToolUrl_v2 + "getItemData2.0",
                       {{"gameId", ProjectManager::GameId()},
                        {"serverItemVersion", current->serverItemVersion},
                        {"deviceId", DeviceInfoManager::GetDeviceUniqueIdentifier()}},
                       timeoutInSec),
                  {.aes = true, .zlib = true}, [current, path = pathForLocalPricingData()](const std::string& reply) {
                      const PriceTable table = Merged(*current, reply);
                      if (table) writeEnciphered(path, toJson(*table, false));
                      return table;
                  });
    if (const PriceTable table = co_await answer) pricingItemCollection = table;
}
