#include "ui/fillGrid.h"

#include "engine.h"

using namespace engine;

void fillGrid(Object& grid, const Ref<Object>& cell, int count) {
    for (int i = int(grid.children().size()); i < count; ++i) {
        const Ref<Object> another = clone(cell, &grid);
        another->setName(std::to_string(i));
        if (const auto button = another->get<Button>()) button->number = i;
    }
    for (Object* each : grid.children()) each->setActive(int(each->siblingIndex()) < count);
    grid.get<Grid>()->reposition();
}
