#pragma once

#include "world/CollidableObject.h"

// A letter of the word of the day on the road. Which one it is, its model says: "things/letter_J.glb".
class DailyChallengeLetter : public CollidableObject {
public:
    void onCreate() override;
    void onTriggerEnter(Collider& other) override;
};
