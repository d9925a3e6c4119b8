#include "ui/UIScaleOnCenter.h"

#include "widgets/widgets.h"

#include <algorithm>
#include <cmath>

COMPONENT(UIScaleOnCenter);

void UIScaleOnCenter::onLateFrame() {
    const auto view = object->getInParents<ScrollView>();
    const auto grid = get<Grid>();
    const float reach = (view->across ? grid->cellWidth : grid->cellHeight) * float(childsInvolved);
    for (Object* child : object->children()) {
        const Vector3 place = object->localPosition() + child->localPosition();
        const float nearness = std::max(0.f, 1 - std::abs(view->across ? place.x : place.y) / reach);
        child->setLocalScale(Vector3(1) + scaleIncreaseBy * nearness);
        if (const auto sprite = child->get<Sprite>()) sprite->depth = int(std::lround(nearness * 10));
    }
}
