#pragma once

#include "physics/collider.h"

// Whether it is he who has touched something.
inline bool isHero(const engine::Collider& other) {
    static const int player = engine::layerNamed("Player");
    return other.object->layer() == player;
}
