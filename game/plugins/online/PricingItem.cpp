#include "plugins/online/PricingItem.h"

#include "core/letters.h"
#include "plugins/core/QxJsonHelper.h"

template<class Amount> Amount TextRecord<Amount>::find(const std::string& name) const {
    for (const std::string& spelled : {name, inSmallLetters(name), inCapitals(name)})
        if (const auto found = values.find(spelled); found != values.end()) return found->second;
    return {};
}

template<class Amount> void TextRecord<Amount>::readFrom(const DataIn& in) {
    std::string text;
    if (!in.read(text)) return;
    const auto record = QxJsonHelper::Deserialize<Value>(text, in.place()).value_or(Value());
    if (const auto* members = record.as<Value::Record>())
        for (const auto& [name, value] : *members) values[name] = storedAs(value, Amount());
}

template<class Amount> void TextRecord<Amount>::writeTo(DataOut& out) const {
    out.write(std::string_view(values.empty() ? "" : toJson(values)));
}

template struct TextRecord<double>;
template struct TextRecord<std::string>;

const PricingItem* PricingItemCollection::GetItem(const std::string& itemName) const {
    const auto entry = items.find(itemName);
    if (entry == items.end()) return nullptr;
    const Variants& variants = entry->second;
    for (const int cohort : userCohortIds)
        if (const auto variant = variants.find(std::to_string(cohort)); cohort != 0 && variant != variants.end())
            return &variant->second;
    const auto common = variants.find("0");
    return common == variants.end() ? nullptr : &common->second;
}

void PricingItemCollection::Merge(const PricingItemCollection& changes) {
    serverItemVersion = changes.serverItemVersion;
    userCohortIds = changes.userCohortIds;
    error = changes.error;
    for (const auto& [name, variants] : changes.items) items.insert_or_assign(name, variants);
}

std::optional<PricingItemCollection> PricingItemCollection::ParseFromJsonString(const std::string& text) {
    auto collection = QxJsonHelper::Deserialize<PricingItemCollection>(text, "price table");
    if (!collection) return {};
    for (auto& [name, variants] : collection->items)
        for (auto& [cohort, item] : variants) item.itemName = name;
    return collection;
}
