#include "plugins/online/PricingTool.h"

#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/Answer.h"

namespace QxPlugins::Pricing::Deprecated {

namespace {

constexpr const char* versionKey = "QX_PRICING_DATA_VERSION";   // of the kept list
constexpr const char* noVersion = "0.0.0";
constexpr Coded packed{.base64 = true, .aes = true};

std::string pathUpdatedPricingData() { return QxPluginHost::GetQxPluginsDataFolderPath() + "/item_data.bin"; }

bool isYes(const std::string& mark) { return mark == "y" || mark == "Y"; }

// Some servers send the list as a text within a text, with or without its outer quotes.
std::string unwrapped(const std::string& text) {
    if (!text.starts_with("\"") && !text.starts_with("{\\")) return text;
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i)
        if (text.compare(i, 2, "\\\"") != 0) plain += text[i];
    plain.erase(0, plain.find_first_not_of('"'));
    plain.erase(plain.find_last_not_of('"') + 1);
    return plain;
}

}   // namespace

int Item::priceIn(int slot) const {
    const auto amount = Price.find("Price" + std::to_string(slot));
    return amount == Price.end() ? 0 : amount->second;
}

std::map<std::string, double> Item::MapPriceWithCurrency() const {
    std::map<std::string, double> prices;
    for (int slot = 1; slot <= 11; ++slot)
        if (const auto name = Currency.find("Currency" + std::to_string(slot));
            name != Currency.end() && !name->second.empty())
            prices.emplace(name->second, priceIn(slot));   // the first slot wins
    // Older lists name none.
    if (prices.empty()) prices = {{"Gems", priceIn(1)}, {"Coins", priceIn(2)}};
    return prices;
}

PricingItem Item::toPricingItem() const {
    PricingItem item;
    item.itemName = ItemName;
    item.categoryName = Category;
    item.discountAmount = DiscountValue;
    item.isNewItem = isYes(newItem);
    item.isHotSell = isYes(HotSelling);
    item.isOnSell = isYes(OnSale);
    item.isDiscounted = isYes(IsDiscounted);
    item.quantity = Quantity;
    item.itemOrder = Order;
    item.currencies.values = MapPriceWithCurrency();
    item.extras.values = {{"Extra_1", Extra_1}, {"Extra_2", Extra_2},  {"Extra_3", Extra_3}, {"Extra_4", Extra_4},
                          {"Extra_5", Extra_5}, {"Extra_6", Extra_6},  {"Extra_7", Extra_7}, {"Extra_8", Extra_8},
                          {"Extra_9", Extra_9}, {"Extra_10", Extra_10}};
    return item;
}

std::shared_ptr<const Item> ItemCollection::GetItem(const std::string& itemName) const {
    const PricingTool::List list = PricingTool::GetItems();
    const auto found = list->find(itemName);
    return found == list->end() ? nullptr : std::shared_ptr<const Item>(list, &found->second);
}

std::optional<PricingTool::Items> PricingTool::ParseServerResponse(const std::string& text) {
    const auto reply = QxJsonHelper::Deserialize<Value>(unwrapped(text), "price list").value_or(Value());
    const Value* found = reply.find("Items");
    if (!found || !found->as<Value::List>()) return {};
    auto list = QxJsonHelper::Deserialize<std::vector<Item>>(toJson(*found), "price list");
    if (!list) return {};   // with its numbers written out it may be too long
    Items items;
    for (Item& item : *list) {
        if (item.ItemName.empty()) return {};
        items.emplace(item.ItemName, std::move(item));
    }
    return items;
}

const PricingTool::List& PricingTool::GetItems() {
    if (!finalPricingItems) finalPricingItems = std::make_shared<const Items>(GetLocalItemCollection());
    return finalPricingItems;
}

PricingTool::Items PricingTool::GetLocalItemCollection() {
    const std::string kept = readEnciphered(pathUpdatedPricingData());
    if (const auto items = QxJsonHelper::Deserialize<Items>(kept, "kept price list")) return *items;
    if (QxPlayerPref::HasKey(versionKey)) ResetPricingData();   // the list that it stands for is lost
    return ParseServerResponse(
               Util::ReadFileFromResourceFolder("VelmoraGamesData/pricing_tool_data/pricing_data_android.txt"))
        .value_or(Items());
}

void PricingTool::ResetPricingData() { QxPlayerPref::SetString(versionKey, noVersion); }

// Two questions: is there another list than ours, and if so, which.
Task PricingTool::RefreshPricingData() {
    const std::string address = ProjectManager::GetInstance().pricingToolUrl;
    const std::string version = QxPlayerPref::GetString(versionKey, noVersion);
    const auto question = [&](const char* action) {
        return Value::Record{{"Action", action},
                             {"GameId", ProjectManager::GameId()},
                             {"UniqueIdentifier", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                             {"GameVersion", version}};
    };

    Answer versionAnswer("Server_Pricing_Version", post(address + "getVersion", question("GetVersion"), patience),
                         packed, [](const std::string& reply) {
                             Value record;
                             if (!reply.empty()) fromJson(reply, record, "price list's version");
                             const Value* found = record.find("Version");
                             return found ? found->text() : "";
                         });
    const std::string serverPricingVersion = co_await versionAnswer;
    if (serverPricingVersion == version) co_return;

    struct Received {
        List list;
        bool isKept = false;
    };
    Answer listAnswer("Server_Pricing_Data", post(address + "getItemData", question("GetAllItems"), patience), packed,
                      [path = pathUpdatedPricingData()](const std::string& reply) {
                          auto items = ParseServerResponse(reply);
                          if (!items) return Received();
                          const bool isKept = !items->empty() && writeEnciphered(path, toJson(*items, false));
                          return Received{std::make_shared<const Items>(std::move(*items)), isKept};
                      });
    const Received received = co_await listAnswer;
    if (received.isKept && !serverPricingVersion.empty()) QxPlayerPref::SetString(versionKey, serverPricingVersion);
    if (received.list) finalPricingItems = received.list;
}

}   // namespace QxPlugins::Pricing::Deprecated
