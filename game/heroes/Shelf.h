// What garage and wardrobe share: tabs, and cards in a grid.
#pragma once

#include "ui/PriceTag.h"
#include "ui/fillGrid.h"

void showTab(Object& tab, bool open);
