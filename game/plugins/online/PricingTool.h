// The older price table, a plain list from an older server. Screens read it through PricingPlugin; what videos pay is
// read here in any case.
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

    int Price1() const { return priceIn(1); }
    int Price2() const { return priceIn(2); }
    std::map<std::string, double> MapPriceWithCurrency() const;
    PricingItem toPricingItem() const;

private:
    int priceIn(int slot) const;
};

// The list in use, wherever it is asked.
struct ItemCollection {
    std::shared_ptr<const Item> GetItem(const std::string& itemName) const;   // none when there is no such item
};

struct PricingTool {
    using Items = std::map<std::string, Item>;   // by name
    using List = std::shared_ptr<const Items>;   // never changed, only replaced

    STATIC(double, patience) = 10;   // seconds for each question

    static const List& GetItems();   // the last list that a server sent, else the one that came with the game
    static Task RefreshPricingData();
    static void ResetPricingData();   // the next refresh fetches the whole list

    // None when it isn't the list. The first item of a name counts.
    static std::optional<Items> ParseServerResponse(const std::string& text);

private:
    STATIC(List, finalPricingItems);   // none before somebody asks
    static Items GetLocalItemCollection();
};

}   // namespace QxPlugins::Pricing::Deprecated
