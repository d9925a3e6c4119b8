// What stands in the street on a festival's days.
#pragma once

#include "base/FestivalsConfigData.h"
#include "engine.h"

using namespace engine;

// Hangs over the road during its own festival only.
class BannerDisplay : public Component {
public:
    FIELD(Festival, linkedFestival);
    FIELD(Ref<Object>, banner);
    void onEnable() override;
};

// Bursts into colour once, when the hero comes near.
class HoliJar : public Component {
public:
    FIELD(Ref<Object>, Vfx_Effect);
    FIELD(float, startMoveSquaredDistance) = 400;

    void onEnable() override { Play = false; }
    void onFrame() override;

private:
    bool Play = false;
};
