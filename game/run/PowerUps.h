#pragma once

#include "base/PowerUpTypes.h"
#include "ui/AudioManager.h"

// What sets one power-up apart from another, for the rules and for eyes and ears.
struct PowerUp {
    PowerUpTypes type;
    bool ring = false;                              // it lasts a while, which the display shows
    SoundEffects sound = SoundEffects::NanMagnet;   // when it begins
    int upgrade = -1;                               // the row of UpgradeData that makes it last longer
    int effect = -1;                                // on the hero, among his powerUpEffectsList
    bool protects = false;                          // nothing hits him
    bool rushes = false;                            // nobody keeps up with him
    bool flies = false;                             // above everything
};

const PowerUp& powerUp(PowerUpTypes type);
