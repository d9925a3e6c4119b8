#pragma once

#include "heroes/CharacterManager.h"
#include "world/CollidableObject.h"

// Something to pick up: a power-up, a token, a box.
class PowerUpObject : public CollidableObject {
public:
    FIELD(PowerUpTypes, powerUpType) = PowerUpTypes::None;

    CharacterType charType = CharacterType::POLICE;   // whose token it is

    void onCreate() override;
    void onEnable() override;
    void onTriggerEnter(Collider& other) override;

private:
    void takeOff();
};
