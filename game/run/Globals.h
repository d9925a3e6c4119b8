#pragma once

#include <string>

// What the language setting means. Saved games store the numbers.
enum class LanguageSelectionType { English, Arabic, Kurdish };   // Arabic: the second language, whichever that is

enum class CurrencyPricingTool { Gems, Coins };

struct Globals {
    static std::string GetText(const std::string& labelId);   // in the player's language; "" for an unknown label
};
