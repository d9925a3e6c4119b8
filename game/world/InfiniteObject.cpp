#include "world/InfiniteObject.h"

#include "stage/model.h"
#include "world/PlatformObject.h"

COMPONENT(InfiniteObject);

void InfiniteObject::onCreate() {
    startParent = object->parent();
    startPosition = object->localPosition();
    startRotation = object->localRotation();
    if (!optimizeDeactivation) return;
    for (Model* model : object->getAllInChildren<Model>()) switches.push_back(model);
    for (Collider* collider : object->getAllInChildren<Collider>()) switches.push_back(collider);
}

void InfiniteObject::orient(Vector3 position, const Quaternion& rotation) {
    object->setPosition(position + rotation * startPosition);
    object->setRotation(rotation * startRotation);
}

void InfiniteObject::orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) {
    object->setParent(parent.object);
    object->setLocalPosition(position);
    object->setRotation(rotation * startRotation);
}

void InfiniteObject::deactivate() {
    infiniteObjectParent = nullptr;
    if (destroyOnDeactivation) return object->destroy();
    object->setParent(startParent);
    show(false);
}

void InfiniteObject::show(bool visible) {
    if (!optimizeDeactivation) return object->setActiveWithChildren(visible);
    for (const auto& part : switches) part->setEnabled(visible);
}

bool InfiniteObject::isActive() const { return switches.empty() ? object->isActive() : switches.front()->isEnabled(); }

void InfiniteObject::setInfiniteObjectParent(InfiniteObject* newer) {
    infiniteObjectParent = newer;
    object->setParent(newer->object);
}
