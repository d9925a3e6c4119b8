#pragma once

#include <string>

// What the language setting means. Saved games store the numbers.
enum class LanguageSelectionType { English, Arabic, Kurdish };   // Arabic: the second language, whichever that is

enum class CurrencyPricingTool { Gems, Coins };

struct Globals {
    static bool isSecondLanguage();
    static std::string GetText(const std::string& labelId);   // in the player's language; "" for an unknown label
    static std::string GetText(const std::string& labelId, const std::string& value);   // which stands for {0}
    static void Toast(const std::string& labelId, const std::string& value = "");       // a word on the way
    static std::string Catalogue(std::string name);                   // its file in the player's language
    static int RemoteNumber(const std::string& name, int fallback);   // which also holds for what is no number
};
