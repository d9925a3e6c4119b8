#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

using namespace engine;

int balanceOf(Money currency);

// On a price button: what something costs, and how much the player lacks. Then the button is grey but still answers.
class PriceTag : public Component {
public:
    FIELD(Ref<Sprite>, icon);
    FIELD(Ref<Label>, number);
    FIELD(Ref<Label>, missing);

    void show(Price price);
};
