// Coins for a first look at the maker's page on the social network.
#pragma once

struct LikeReward {
    static bool isOffered();   // there is such a page, and the player hasn't seen it yet
    static void claim();
};
