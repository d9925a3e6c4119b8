// What money is worth in US dollars, by a table that is fetched once a day.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <functional>

namespace QxPlugins::Utilities {

struct QxCurrencyUtil {
    static void Initialize(std::function<void()> onInitializationComplete);   // called back in any case
    static bool isInitialized() { return !currencyDataDict.isNone(); }

    // 0 for an unknown currency. A text has to be a whole number.
    static double GetPriceInUSD(double priceInLocalCurrency, const std::string& currencyCode);
    static double GetPriceInUSD(const std::string& priceInLocalCurrency, const std::string& currencyCode);

private:
    // By currency code: its name, currencySymbol, countryCode and amount, which is how many make a dollar.
    STATIC(Value, currencyDataDict);

    static bool IsDateChanged();
    static bool IsCurrencyDataExist();   // reads the kept table if need be
    static Task GetCurrencyDataFromServer(std::function<void()> callback);
};

}   // namespace QxPlugins::Utilities
