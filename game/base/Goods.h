#pragma once

#include "base/DataManager.h"

// Everything that one can win, buy or pick up. Who shows, gives or reports it reads its row; a new thing is a new row.
struct Good {
    using Reward = PowerUpDataManager::eRewardType;

    Reward reward = Reward::NONE;                // what tables of prizes call it; NONE: none does
    PowerUpTypes powerUp = PowerUpTypes::None;   // what it starts in a ride
    const char* picture = "";                    // a sprite; its large one is called the same with "_large"

    const char* name = "";   // in the text table, like the next two
    const char* description = "";
    const char* gift = "";   // beside a video that brings it, too

    SavedCount DataManager::*stock = nullptr;   // how many the player has; none: it can't be kept
    const char* reported = "";                  // to the analytics service
    const char* product = "";                   // to the maker's own
    const char *wish = "", *wishedThing = "";   // both in the id of a mission that asks for it
};

const Good& good(PowerUpTypes powerUp);
const Good& good(Good::Reward reward);   // what no row has is coins
