#pragma once

#include "engine.h"
#include "missions/MissionCompletePanel.h"

struct Achievement;

// What missions bring to the screens of the game. Stands beside GUIManager.
class MissionScreens : public Component {
public:
    STATIC(Ref<MissionScreens>, instance);

    int MissionSkipBasePrice = 1500;
    int MissionSkipDifference = 100;   // more for each later set

    void onCreate() override;
    void onStart() override;
    void onFrame() override;

    int GetSkipCost() const;                                          // of one mission, in coins
    bool showFinishedSet(MissionCompletePanel::eSourceType source);   // before anything else; false: there is none
    void CheckForLevelUp();                                           // the same over a paused ride
    void leaveLevelUp();                                              // it is collected, and may bring a medal

private:
    void onMissionComplete(const Mission& mission);
    void onAchievementComplete(const Achievement& achievement);
    void ShowNotification(const std::string& icon, const std::string& text);

    double nextLook = 0;   // for achievements
};
