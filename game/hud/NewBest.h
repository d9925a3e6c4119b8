#pragma once

#include "engine.h"

// Cheers in the moment in which a ride becomes the player's best so far.
class NewBest : public Component {
public:
    void onFrame() override;

    static void cheer(const std::string& textId);   // confetti, a fanfare and a line

private:
    bool cheered = false;
};
