#pragma once

#include "stage/camera.h"
#include "stage/model.h"

using namespace engine;

// The sky and the light of another place, for as long as its object is shown.
class OtherSky : public Component {
public:
    FIELD(Vector3, sun) = UsualLight::sun;
    FIELD(Vector3, skylight) = UsualLight::sky;
    FIELD(Vector3, groundlight) = UsualLight::ground;
    FIELD(Vector3, zenith) = UsualLight::zenith;
    FIELD(Vector3, middle) = UsualLight::middle;
    FIELD(Vector3, horizon) = UsualLight::horizon;

    FIELD(Ref<Model>, backdrop);   // far hills, which have no light of their own
    FIELD(Color, tint);

    void onEnable() override { exchange(); }
    void onDisable() override { exchange(); }

private:
    void exchange();   // what is here and what is in the scene
};
