#pragma once

#include "world/CollidableObject.h"

enum class CollectibleType { token, safeBox, cap };

// Counts when it is touched, and stays. The road has PowerUpObject for what is picked up.
class Collectible : public CollidableObject {
public:
    FIELD(CollectibleType, collectibleType) = CollectibleType::token;

    void onTriggerEnter(Collider& other) override;
};
