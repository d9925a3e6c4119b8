// What the price and reward table is made of.
#pragma once

#include "engine.h"

#include <map>
#include <memory>
#include <optional>

// A record that travels as a text: "{\"Gems\": 70}". Servers spell its names as they like.
template<class Amount> struct TextRecord {
    std::map<std::string, Amount> values;

    Amount find(const std::string& name) const;   // as it is, in small letters, in capitals; else 0 or empty
    void readFrom(const DataIn& in);
    void writeTo(DataOut& out) const;
};

class PricingItem {
public:
    FIELD(std::string, categoryName);
    FIELD(std::string, discountAmount);
    FIELD(bool, isNewItem);
    FIELD(bool, isHotSell);
    FIELD(bool, isOnSell);
    FIELD(bool, isDiscounted);
    FIELD(int, quantity);
    FIELD(int, itemOrder);
    FIELD(TextRecord<double>, currencies);    // {"Gems": 70, "Coins": 30000}
    FIELD(TextRecord<std::string>, extras);   // {"Extra_1": "2"}
    std::string itemName;                     // under which the table has it

    const std::string& Discount() const { return discountAmount; }
    bool IsHotSale() const { return isHotSell; }
    bool IsOnSale() const { return isOnSell; }
    bool IsOnDiscount() const { return isDiscounted; }

    // 0 when it has no price in that currency.
    double GetPrice(const std::string& currencyName) const { return currencies.find(currencyName); }
    template<class Currency>
    requires std::is_enum_v<Currency>
    double GetPrice(Currency currency) const { return GetPrice(std::string(nameOf(currency))); }
    template<class Currency>
    requires std::is_enum_v<Currency>
    int GetPrice_Int(Currency currency) const { return int(GetPrice(currency)); }

    std::string GetExtra(const std::string& extraName) const { return extras.find(extraName); }
    std::string Extra_1() const { return GetExtra("Extra_1"); }
};

// One whole table.
struct PricingItemCollection {
    using Variants = std::map<std::string, PricingItem>;   // by cohort, a group of players; "0": for all others
    using Items = std::map<std::string, Variants>;

    FIELD(std::vector<int>, userCohortIds);   // of this player, the most preferred first
    FIELD(double, serverItemVersion);
    FIELD(bool, error);
    FIELD(bool, shouldMergeWithLocalData);   // it only holds what has changed
    FIELD(Items, items);

    bool IsValid() const { return !error && !items.empty(); }
    const PricingItem* GetItem(const std::string& itemName) const;
    void Merge(const PricingItemCollection& changes);

    static std::optional<PricingItemCollection> ParseFromJsonString(const std::string& text);
};

// Never changed, only replaced: a thread may read the old one while the game already has the next.
using PriceTable = std::shared_ptr<const PricingItemCollection>;
