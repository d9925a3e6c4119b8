#pragma once

#include "base/FBUserData.h"

#include <cstdint>
#include <vector>

// What the weekly challenge's server has said last.
struct FacebookUserData {
    static constexpr std::size_t most = 20;   // of a list; more are not looked at
    using List = std::vector<FBUserData>;

    std::string UserName;   // the player's, there
    std::int64_t Playerpoints = 0;
    List Players;           // of this week
    List LastWeeksWinner;   // of those before
};
