#include "heroes/Shelf.h"
#include "ui/Buttons.h"

void showTab(Object& tab, bool open) {
    paint(tab, open ? "ButtonoOff" : "Button_normal");
    tab.get<Sprite>()->size.y = open ? 196 : 164;
}

void fillGrid(Object& grid, const Ref<Object>& card, int count) {
    for (int i = int(grid.children().size()); i < count; ++i) {
        const Ref<Object> another = clone(card, &grid);
        another->setName(std::to_string(i));
        another->get<Button>()->number = i;
    }
    for (Object* each : grid.children()) each->setActive(int(each->siblingIndex()) < count);
    grid.get<Grid>()->reposition();
}
