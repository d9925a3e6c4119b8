// What the chosen rider looks like in the scene: on the road, on the menu's stage.
#pragma once

#include "stage/model.h"

using namespace engine;

// Below Marvek's body: the clothes that he wears over his own.
class GameCostume : public Component {
public:
    FIELD(std::vector<Ref<Model>>, pieces);   // by Clothes

    void onEnable() override;
    void onDisable() override;
    void SetCharacterCostume();
};

// A figure of the chosen rider on his bicycle that nobody steers.
class PlayerDummy : public Component {
public:
    FIELD(Ref<Model>, body);
    FIELD(Ref<Model>, bike);

    void onStart() override;
    void SwitchBike(int bikeType);

private:
    void dress();
};

// Splashes its model with powder for the feast of colours.
class PlayerMaterialSwaper : public Component {
public:
    void onStart() override { SwapMaterial(); }
    void SwapMaterial();
};
