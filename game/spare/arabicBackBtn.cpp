#include "spare/arabicBackBtn.h"

#include "widgets/widgets.h"

COMPONENT(arabicBackBtn);

void arabicBackBtn::mirror(bool rightToLeft) {
    if (std::exchange(mirrored, rightToLeft) == rightToLeft) return;
    for (const auto& widget : Game_Objects) {
        if (!widget->get<Sprite>() && !widget->get<Label>() && !widget->get<Picture>()) continue;
        widget->setLocalPosition(widget->localPosition() * Vector3(-1, 1, 1));
        if (const auto sprite = widget->get<Sprite>()) sprite->flip = rightToLeft;
        if (const auto label = widget->get<Label>()) label->align = rightToLeft ? Align::Right : Align::Left;
    }
}
