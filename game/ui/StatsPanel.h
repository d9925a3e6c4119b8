#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The player's numbers.
class StatsPanel : public Component {
public:
    FIELD(Ref<Label>, statsHighScore);
    FIELD(Ref<Label>, statsPlayCount);   // the coins count up by themselves

    void onEnable() override;
};
