#pragma once

#include "engine.h"

using namespace engine;

enum class CharacterType;
enum class BikeType;

// The ways to the wardrobe and to the garage: both begin with whoever rides. Stands beside GUIManager.
class HeroScreens : public Component {
public:
    STATIC(Ref<HeroScreens>, instance);

    void onCreate() override { instance = this; }
    void onFrame() override;   // greets a rider who was won, as soon as nothing else has the screen

    MESSAGE(OnButton_Wardrobe)();
    MESSAGE(OnButton_Garage)();
    void openGarage(CharacterType inView);
    void openGarage(BikeType inView);
};
