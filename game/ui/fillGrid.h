#pragma once

#include "widgets/widgets.h"

// As many cells as are needed, made from one template. Each one's button sends its number.
void fillGrid(engine::Object& grid, const engine::Ref<engine::Object>& cell, int count);
