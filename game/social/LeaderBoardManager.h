#pragma once

#include "engine.h"
#include "social/FBUserData.h"

using namespace engine;

// The scores of friends, best first.
class LeaderBoardManager : public Component {
public:
    STATIC(Ref<LeaderBoardManager>, instance);
    STATIC(std::vector<FBUserData>, FacebookFriendDataList);
    void onCreate() override { instance = this; }
};
