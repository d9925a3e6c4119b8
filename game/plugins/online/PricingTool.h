// The older price table, a plain list from an older server. The game reads it through PricingPlugin.
#pragma once

#include "plugins/online/PricingItem.h"

namespace QxPlugins::Pricing::Deprecated {

// Amounts and their currencies stand in eleven slots each: "Price2" is an amount of "Currency2".
struct Item {
    using Names = std::map<std::string, std::string>;
    using Amounts = std::map<std::string, int>;

    FIELD(std::int64_t, ItemId);
    FIELD(std::string, Category);
    FIELD(std::string, Extra_1);
    FIELD(std::string, Extra_2);
    FIELD(std::string, Extra_3);
    FIELD(std::string, Extra_4);
    FIELD(std::string, Extra_5);
    FIELD(std::string, Extra_6);
    FIELD(std::string, Extra_7);
    FIELD(std::string, Extra_8);
    FIELD(std::string, Extra_9);
    FIELD(std::string, Extra_10);
    FIELD(std::string, newItem);   // "y" or "n", as the three below
    FIELD(std::string, HotSelling);
    FIELD(std::string, ItemName);
    FIELD(std::string, OnSale);
    FIELD(std::string, IsDiscounted);
    FIELD(std::string, DiscountValue);
    FIELD(Names, Currency);
    FIELD(Amounts, Price);
    FIELD(int, Order);
    FIELD(int, Quantity);

    std::map<std::string, double> MapPriceWithCurrency() const;
    PricingItem toPricingItem() const;
};

using ItemCollection = std::map<std::string, Item>;   // by name

struct PricingTool {
    STATIC(double, patience) = 10;   // seconds for each question

    static PriceTable
    GetLocalItemCollection();   // the last one that a server sent, else the one that came with the game
    static Task RefreshPricingData();
    static void ResetPricingData();   // the next refresh fetches the whole list

    // None when it isn't the list. The first item of a name counts.
    static std::optional<ItemCollection> ParseServerResponse(const std::string& text);
};

}   // namespace QxPlugins::Pricing::Deprecated
