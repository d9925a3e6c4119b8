#include "world/design/Copies.h"

static Ref<InfiniteObject> copyOf(const Templates& list, int index, Object& parent) {
    return clone(list[std::size_t(index)]->object, &parent)->get<InfiniteObject>();
}

Ref<InfiniteObject> layCopy(const Templates& list, int index, Object& holder, Vector3 position) {
    const auto copy = copyOf(list, index, holder);
    copy->orient(position, noTurn);
    copy->activate();
    return copy;
}

Ref<InfiniteObject> layCopy(const Templates& list, int index, PlatformObject& road, Vector3 position) {
    const auto copy = copyOf(list, index, *road.object);
    copy->orient(road, position, noTurn);
    copy->activate();
    return copy;
}
