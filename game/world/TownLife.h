#pragma once

#include "core/component.h"

// People, birds and flags beside the road: they stand still while the game does.
class TownLife : public Component {
public:
    void onFrame() override;
};
