#pragma once

#include "engine.h"

using namespace engine;

// The ways to the wardrobe and to the garage: both begin with whoever rides. Stands beside GUIManager.
class HeroScreens : public Component {
public:
    STATIC(Ref<HeroScreens>, instance);

    void onCreate() override { instance = this; }

    MESSAGE(OnButton_Wardrobe)();
    MESSAGE(OnButton_Garage)();
};
