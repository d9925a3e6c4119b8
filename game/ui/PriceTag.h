#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

using namespace engine;

int balanceOf(Money currency);
const char* spriteOf(Money currency);

// What something costs, on the button that buys it. Orange costs coins, indigo hearts; steel is too dear, but still
// answers and says what is missing. It follows the balances for as long as it is enabled.
class PriceTag : public Component {
public:
    FIELD(Ref<Label>, missing);   // if there is room for what the player lacks

    void onCreate() override;
    void show(const Price& price);

private:
    void refresh();
    Price price;
};
