#include "heroes/Shelf.h"

void showTab(Object& tab, bool open) {
    Sprite& board = *tab.get<Sprite>();
    tab.get<Button>()->normalSprite = board.sprite = open ? "ButtonoOff" : "Button_normal";
    board.size.y = open ? 196 : 164;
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
