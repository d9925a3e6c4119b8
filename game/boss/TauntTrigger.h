#pragma once

#include "engine.h"

using namespace engine;

// A place on the road where whoever runs ahead laughs at the hero.
struct TauntTrigger : Component {
    void onTriggerEnter(Collider& other) override;
};
