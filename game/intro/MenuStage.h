#pragma once

#include "engine.h"
#include "stage/camera.h"

using namespace engine;

// Shows Marvek before his house instead of the road, until a ride begins.
class MenuStage : public Component {
public:
    FIELD(Ref<Object>, show);
    FIELD(Ref<Camera>, rideCamera);   // draws nothing meanwhile

    void onFrame() override;
};
