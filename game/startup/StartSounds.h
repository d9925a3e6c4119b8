#pragma once

#include "sound/sound.h"

using namespace engine;

// The ear of the scenes before the game; it keeps to the player's settings. A sound beside it is what buttons sound
// like.
class StartSounds : public Component {
public:
    FIELD(Ref<SoundSource>, music);

    void onCreate() override;
    void onStart() override;
};
