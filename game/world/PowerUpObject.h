#pragma once

#include "run/PowerUpTypes.h"
#include "world/CollidableObject.h"

// Something to pick up: a power-up, a token, a box.
class PowerUpObject : public CollidableObject {
public:
    FIELD(PowerUpTypes, powerUpType) = PowerUpTypes::None;

    void onCreate() override;
    void onTriggerEnter(Collider& other) override;

private:
    void takeOff();
};
