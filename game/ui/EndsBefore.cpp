#include "ui/EndsBefore.h"

#include <algorithm>

COMPONENT(EndsBefore);

void EndsBefore::onLateFrame() {
    const float end = neighbour->localPosition().x + roomOf(*neighbour).low.x;
    get<Label>()->size.x = std::max(end - gap - object->localPosition().x, 1.f);
}
