#pragma once

#include "ui/Reward.h"

#include <optional>

// What the menu offers for a video: drawn by weight from a remote table, and kept until it is won.
class FreeCoinsMenuManager : public Component {
public:
    STATIC(Ref<FreeCoinsMenuManager>, instance);

    void onCreate() override { instance = this; }
    const Reward& CurrentReward();
    void GiveFreeCoinsReward();

private:
    Reward GetNextReward() const;
    std::optional<Reward> current;
};
