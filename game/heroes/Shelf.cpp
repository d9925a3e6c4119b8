#include "heroes/Shelf.h"
#include "ui/Buttons.h"

void showTab(Object& tab, bool open) {
    paint(tab, open ? "ButtonoOff" : "Button_normal");
    tab.get<Sprite>()->size.y = open ? 196 : 164;
}
