#pragma once

#include "engine.h"
#include "social/FBUserData.h"

using namespace engine;

// The player's friends and their best scores. They ride on the board of the town.
struct LeaderBoardManager {
    STATIC(std::vector<FBUserData>, FacebookFriendDataList);   // best first

    static void GetFacebookFriendsData();   // asks the network, once the player is logged in
    static void HandleGraphrequest(const std::string& reply);
    static const FBUserData* GetNextFriend(int score);   // the weakest who is ahead of it; null: none
};
