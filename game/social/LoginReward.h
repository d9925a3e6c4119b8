// The gift for a first log-in to the social network. The price table says what it holds.
#pragma once

#include "plugins/online/PricingPlugin.h"

class LoginReward {
public:
    using Gift = std::shared_ptr<const PricingItem>;
    static Gift gift();   // none: null
    static bool IsFBClaimed();
    static void claim();   // once, whoever asks

private:
    STATIC(Gift, promised);
};
