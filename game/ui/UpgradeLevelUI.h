#pragma once

#include "widgets/widgets.h"

#include <span>

using namespace engine;

// How far something is upgraded: a mark for each level that can be bought, and below them how long it lasts.
class UpgradeLevelUI : public Component {
public:
    FIELD(Color, completedTint);
    FIELD(Color, nextTint);
    FIELD(Color, laterTint);

    void show(int level, std::span<const int> seconds);
};
