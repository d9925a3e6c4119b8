#pragma once

#include "engine.h"

using namespace engine;

// The boss. He hasn't come yet.
class AIBrain : public Component {
public:
    float health = 5;
    float currentHealth = 5;
};
