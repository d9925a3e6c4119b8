#pragma once

#include "engine.h"

// Holds an animator back until all else of its object has been set up in the frame in which it is shown.
class EnableAnimatorWithDelay : public Component {
public:
    void onEnable() override;
    void onDisable() override;
};
