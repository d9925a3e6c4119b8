#include "plugins/online/PricingPlugin.h"

#include "core/json.h"

void PricingPlugin::RefreshPricingItems(std::function<void()> callback, int) {
    if (callback) callback();
}
bool PricingPlugin::IsInitialized() { return false; }
std::shared_ptr<PricingItem> PricingPlugin::GetItem(const std::string&) { return nullptr; }
bool PricingPlugin::ShouldUseOldPlugin() { return true; }

namespace {

// As it stands, in small letters, in capitals.
const Json* findIgnoringCase(const Json& record, std::string name) {
    const auto spelled = [&](int (*letter)(int)) {
        std::string text = name;
        for (char& c : text) c = char(letter(c));
        return text;
    };
    for (const std::string& key : {name, spelled(std::tolower), spelled(std::toupper)})
        if (const auto found = record.find(key); found != record.end()) return &*found;
    return nullptr;
}

}   // namespace

double PricingItem::GetPrice(const std::string& currencyName) const {
    const Json amounts = Json::parse(currencies, nullptr, false);
    const Json* amount = amounts.is_object() ? findIgnoringCase(amounts, currencyName) : nullptr;
    return amount && amount->is_number() ? amount->get<double>() : 0;
}

std::string PricingItem::GetExtra(const std::string& extraName) const {
    const Json texts = Json::parse(extras, nullptr, false);
    const Json* text = texts.is_object() ? findIgnoringCase(texts, extraName) : nullptr;
    return text && text->is_string() ? text->get<std::string>() : "";
}
