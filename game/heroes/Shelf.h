// What garage and wardrobe share: tabs, cards in a grid, and buttons that say what something costs.
#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

using namespace engine;

void showTab(Object& tab, bool open);
void fillGrid(Object& grid, const Ref<Object>& card, int count);   // each card's button sends its number
void showPrice(Object& button, const Price& price);
const char* spriteOf(Money currency);
