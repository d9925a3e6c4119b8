#pragma once

#include "engine.h"

using namespace engine;

enum class GUIState;

// The ways to the wardrobe, and back from there and from the garage: next time both begin with whoever rides. Stands
// beside GUIManager.
class HeroScreens : public Component {
public:
    STATIC(Ref<HeroScreens>, instance);

    void onCreate() override { instance = this; }

    void openWardrobe(GUIState leadsBackTo);
    void leaveWardrobe();
    void leaveGarage();
    MESSAGE(OnButton_Wardrobe)();   // from any page, and back to it

private:
    GUIState before{};
};
