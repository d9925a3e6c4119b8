#pragma once

#include "engine.h"

#include <functional>
#include <map>
#include <memory>

// One thing of the price and reward table.
class PricingItem {
public:
    FIELD(std::string, categoryName);
    FIELD(std::string, discountAmount);
    FIELD(bool, isNewItem) = false;
    FIELD(bool, isHotSell) = false;
    FIELD(bool, isOnSell) = false;
    FIELD(bool, isDiscounted) = false;
    FIELD(int, quantity) = 0;
    FIELD(int, itemOrder) = 0;
    FIELD(std::string, currencies);   // JSON text: {"Gems": 70, "Coins": 30000}
    FIELD(std::string, extras);       // JSON text: {"Extra_1": "2"}

    std::string itemName;

    const std::string& CategoryName() const { return categoryName; }
    const std::string& Name() const { return itemName; }
    const std::string& Discount() const { return discountAmount; }
    bool IsNewItem() const { return isNewItem; }
    bool IsHotSale() const { return isHotSell; }
    bool IsOnSale() const { return isOnSell; }
    bool IsOnDiscount() const { return isDiscounted; }
    int Quantity() const { return quantity; }
    int Order() const { return itemOrder; }

    // 0 when it has no price in that currency.
    double GetPrice(const std::string& currencyName) const;
    template<class Currency>
    requires std::is_enum_v<Currency>
    double GetPrice(Currency currency) const { return GetPrice(std::string(nameOf(currency))); }
    template<class Currency>
    requires std::is_enum_v<Currency>
    int GetPrice_Int(Currency currency) const { return int(GetPrice(currency)); }

    std::string GetExtra(const std::string& extraName) const;   // empty when missing
    std::string Extra_1() const { return GetExtra("Extra_1"); }
};
