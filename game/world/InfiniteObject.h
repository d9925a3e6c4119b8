#pragma once

#include "engine.h"

class PlatformObject;

enum class ObjectType {
    Platform,
    Scene,
    Obstacle,
    PowerUp,
    Coin,
    Word,
    Collectible,
    FestivalItem,
    specialObstacle,
    Last
};

// Everything that the endless track is made of: copied from a template once, then laid again and again.
class InfiniteObject : public Component {
public:
    FIELD(int, localIndex);              // which template of its kind it is a copy of
    FIELD(bool, optimizeDeactivation);   // hiding it switches its models and colliders off, not the objects

    ObjectType objectType = ObjectType::Last;
    Ref<InfiniteObject> infiniteObjectParent;   // the next newer piece of the track, which carries this one along
    bool destroyOnDeactivation = false;         // it has no pool to go back to

    void onCreate() override;

    virtual void orient(Vector3 position, const Quaternion& rotation);
    virtual void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation);   // within the piece
    virtual void activate() { show(true); }
    virtual void deactivate();

    void setInfiniteObjectParent(InfiniteObject* newer);
    bool isActive() const;

private:
    void show(bool visible);

    // As its template stands: an offset to wherever it is laid.
    Vector3 startPosition{0, 0, 0};
    Quaternion startRotation;

    Ref<Object> startParent;   // where it waits between its uses
    std::vector<Ref<Component>> switches;
};
