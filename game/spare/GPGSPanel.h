#pragma once

#include "engine.h"

using namespace engine;

// What the phone's games service offers, on a page of its own. Whoever signs out leaves it.
class GPGSPanel : public Component {
public:
    void onFrame() override;
    MESSAGE(OnButton_Close)();
    MESSAGE(OnButton_Achievements)();
    MESSAGE(OnButton_Leaderboard)();
    MESSAGE(OnButton_SignOut)();
};
