#pragma once

#include "missions/MissionManager.h"
#include "widgets/widgets.h"

// Three missions on a screen: what to do, how far the player is, ways to skip them, and what a whole set brings.
class MissionList : public Component {
public:
    FIELD(std::vector<Ref<Object>>, rows);
    FIELD(Ref<Object>, instead);   // shown when all missions of the game are done
    FIELD(Ref<Object>, promise);   // what a whole set brings; hidden then
    FIELD(bool, finished);         // shows a set whose level-up is due, if there is one
    FIELD(bool, maySkip) = true;
    FIELD(bool, countsDown);   // "Jump 12 times: 5 to go", and the bar without a number

    // Above the rows, if the screen has room for it
    FIELD(Ref<Label>, MultiplierSet);   // "Super score 6/30"
    FIELD(Ref<Label>, multiplier);
    FIELD(Ref<Label>, nextMultiplier);
    FIELD(Ref<Object>, coins);                 // the prize, when there is no higher one
    FIELD(Ref<ProgressBar>, progress);         // of the set
    FIELD(std::vector<Ref<Sprite>>, badges);   // light at these shares of it
    FIELD(std::vector<float>, badgeThresholds) = {0.07f, 0.4f, 0.74f};

    void onEnable() override;
    void onDisable() override;
    void onFrame() override;
    void show();

    MESSAGE(BuyMission)(int slot);
    MESSAGE(OnButton_AD)(int slot);

private:
    void onMissionComplete(const Mission&) { show(); }
    void showRow(int slot, const Mission& mission);
    void showSet();
};

std::string multiplierText(int level);   // "x7"; it ends with 30
