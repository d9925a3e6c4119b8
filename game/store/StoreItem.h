#pragma once

#include "ui/PriceTag.h"
#include "ui/UpgradeLevelUI.h"

// A row of the store.
class StoreItem : public Component {
public:
    FIELD(Ref<Object>, picture);
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, info);
    FIELD(Ref<PriceTag>, price);
    FIELD(Ref<Label>, count);             // on a badge
    FIELD(Ref<UpgradeLevelUI>, levels);   // of an upgrade
    FIELD(Ref<Label>, discount);          // on a star
    FIELD(Ref<Object>, done);             // in the place of the price when there is nothing left to buy

    void show(const std::string& name, const std::string& use, Price cost);   // of -1: there is no more
    void showDiscount(const std::string& words);
    void showOwned(int owned);   // celebrates when it is more than a moment ago

    void onDisable() override { lastOwned = unknown; }

private:
    static constexpr int unknown = -1;
    int lastOwned = unknown;
};
