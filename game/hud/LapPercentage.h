#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

// How much of the current lap has been ridden, over all runs.
class LapPercentage : public Component {
public:
    STATIC(Ref<LapPercentage>, instance);

    FIELD(Ref<Object>, meter);
    FIELD(float, shownFrom) = 0.97f;   // the meter comes when the lap is nearly done
    FIELD(Ref<Sprite>, Filler_Sprite);
    FIELD(Ref<Label>, Percentage);
    FIELD(Ref<Label>, Lapcount);

    float _LapPercentage = 0;   // the distance within the lap
    int NoOfLaps_InGame = 0;

    void onCreate() override { instance = this; }
    void onStart() override;
    void onFrame() override;

    void ShowNotification();
};
