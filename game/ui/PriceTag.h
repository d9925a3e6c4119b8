// What things cost, on the buttons that buy them.
#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

using namespace engine;

int balanceOf(Money currency);
const char* spriteOf(Money currency);

// Orange costs coins, indigo hearts; steel is too dear, but still answers and says what is missing.
void showPrice(Object& button, const Price& price);

// On a price button that has room for what the player lacks.
class PriceTag : public Component {
public:
    FIELD(Ref<Label>, missing);

    void show(const Price& price);
};
