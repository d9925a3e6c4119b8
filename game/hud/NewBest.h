#pragma once

#include "engine.h"

// Cheers in the moment in which a ride becomes the player's best so far.
class NewBest : public Component {
public:
    void onFrame() override;

private:
    void cheer();

    bool cheered = false;
};
