#pragma once

#include "engine.h"

using namespace engine;

// The ear of the scenes before the game, deaf where the player has switched effects off. A sound beside it is what
// buttons sound like.
class StartSounds : public Component {
public:
    void onCreate() override;
    void onStart() override;
};
