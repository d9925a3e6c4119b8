// Copies of objects with all that they hold. References between the copied parts lead to the copies.
#include "core/world.h"

#include <algorithm>

namespace engine {

struct Cloner {
    static Object* copy(Object* from, std::uint32_t number) {
        auto* to = new Object;
        from->twin_ = to;
        from->copy_ = number;
        to->name_ = from->name_;
        to->tag_ = from->tag_;
        to->layer_ = from->layer_;
        to->active_ = from->active_;
        to->local_ = from->local_;
        to->inert_ = true;
        to->components_.reserve(from->components_.size());
        for (const Component* component : from->components_) {
            Component* twin = component->type_->make();
            twin->object = to;
            twin->enabled_ = component->enabled_;
            component->type_->layout().copy(dynamic_cast<void*>(twin), dynamic_cast<const void*>(component));
            to->components_.push_back(twin);
        }
        to->children_.reserve(from->children_.size());
        for (Object* child : from->children_) {
            Object* twin = copy(child, number);
            twin->parent_ = to;
            to->children_.push_back(twin);
        }
        return to;
    }

    static void relink(Object* object) {
        for (Component* component : object->components_)
            if (component->type_->layout().hasReferences())
                component->type_->layout().relink(dynamic_cast<void*>(component));
        for (Object* child : object->children_) relink(child);
    }

    static Object* twinOf(const Object* object) {
        return object && object->copy_ == World::current().copies_ ? object->twin_ : nullptr;
    }
};

Object* World::copy(Object* original) {
    Object* copy = Cloner::copy(original, ++copies_);
    Cloner::relink(copy);
    return copy;
}

Object* World::clone(Object* original, Object* parent) {
    Object* object = copy(original);
    object->name_ += "(Clone)";
    if (!parent) object->local_ = original->pose();
    return enter(object, parent);
}

void detail::relink(AnyRef& ref, bool isObject) {
    if (!ref.target()) return;
    if (isObject) {
        if (Object* twin = Cloner::twinOf(static_cast<Object*>(ref.target()))) ref.point(twin);
        return;
    }
    auto* component = static_cast<Component*>(ref.target());
    const Object* twin = Cloner::twinOf(component->object);
    if (!twin) return;
    const auto& all = component->object->components();
    ref.point(twin->components()[std::size_t(std::find(all.begin(), all.end(), component) - all.begin())]);
}

}   // namespace engine
