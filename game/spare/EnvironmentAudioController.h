#pragma once

#include "sound/sound.h"

// For a thing of the scene with a sound of its own: it keeps to the player's setting, and waits while the game does.
class EnvironmentAudioController : public Component {
public:
    Ref<SoundSource> audioSource;
    void onCreate() override { audioSource = object->get<SoundSource>(); }
    void onEnable() override;
    void onAppPause(bool paused) override;
};
