// What garage and wardrobe share: tabs, and cards in a grid.
#pragma once

#include "ui/PriceTag.h"

void showTab(Object& tab, bool open);
void fillGrid(Object& grid, const Ref<Object>& card, int count);   // each card's button sends its number
