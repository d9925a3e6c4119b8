#pragma once

#include "stage/model.h"

using namespace engine;

// Another paint for the feast of colours.
class EventMaterialSwaper : public Component {
public:
    FIELD(Ref<Model>, skinMeshMat);
    FIELD(Material, mat);

    void onEnable() override;
    void SwapMaterial();
};
