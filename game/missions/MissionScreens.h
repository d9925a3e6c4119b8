#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

// What missions bring to the screens of the game. Stands beside GUIManager.
class MissionScreens : public Component {
public:
    STATIC(Ref<MissionScreens>, instance);

    int MissionSkipBasePrice = 1500;
    int MissionSkipDifference = 100;   // more for each later set

    void onCreate() override;

    int GetSkipCost() const;   // of one mission, in coins
    void showFinishedSet();    // over the menu, if the last ride has finished one
    void updateStarsGrid(Object* goGrid, int levelStars, int earnedStars);
    void updatestargridSize(Sprite* sprite);
};
