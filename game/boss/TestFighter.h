#pragma once

#include "engine.h"

class EnemyProjectile;

// Fights in the player's place (--rider): into the green things, out of the way of the red ones.
class TestFighter : public Component {
public:
    FIELD(float, answerTime) = 0.35f;   // of a throw's way down; a player needs as long

    void onFrame() override;

private:
    int worth(int lane) const;
    const EnemyProjectile* nextIn(int lane) const;
};
