#pragma once

#include "ui/AudioManager.h"

// Sounds when its object appears, or when a clip of it comes to that point.
class EffectSound : public Component {
public:
    FIELD(SoundEffects, soundEffect) = SoundEffects::ButtonPress;
    FIELD(bool, onShow) = true;
    FIELD(float, rests);   // share of the times that it keeps silent

    void onEnable() override;
    MESSAGE(playEffect)();
};
