#include "plugins/online/PricingTool.h"

#include "core/json.h"

namespace QxPlugins::Pricing::Deprecated {

namespace {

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

std::map<std::string, double> Item::MapPriceWithCurrency() const {
    std::map<std::string, double> prices;
    for (int slot = 1; slot <= 11; ++slot) {
        const auto name = Currency.find("Currency" + std::to_string(slot));
        const auto amount = Price.find("Price" + std::to_string(slot));
        if (name != Currency.end() && !name->second.empty())
            prices.emplace(name->second, amount == Price.end() ? 0 : amount->second);   // the first slot wins
    }
    return prices;
}

PricingItem Item::toPricingItem() const {
    PricingItem item;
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

std::optional<ItemCollection> ParseServerResponse(const std::string& text) {
    Json reply;
    const std::string plain = unwrapped(text);
    if (plain.empty() || !parseJson(plain, "price list", reply) || !reply.is_object()) return {};
    const auto found = reply.find("Items");
    std::vector<Item> list;
    if (found == reply.end() || !found->is_array() || !fromJson(found->dump(), list, "price list")) return {};
    ItemCollection items;
    for (Item& item : list) {
        if (item.ItemName.empty()) return {};
        items.emplace(item.ItemName, std::move(item));
    }
    return items;
}

PricingItemCollection toPricingItems(const ItemCollection& items) {
    PricingItemCollection collection;
    for (const auto& [name, item] : items) collection.items[name]["0"] = item.toPricingItem();
    return collection;
}

}   // namespace QxPlugins::Pricing::Deprecated
