#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The credits pass by, from the first to the last; a finger may lead them.
class CreditsPanel : public Component {
public:
    FIELD(Ref<ScrollView>, _ScrollView);
    FIELD(float, speed) = 110;   // units a second

    void onEnable() override { _ScrollView->reset(); }
    void onFrame() override { AutoScroll(); }

private:
    void AutoScroll();
};
