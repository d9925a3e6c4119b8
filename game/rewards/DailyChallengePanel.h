#pragma once

#include "widgets/widgets.h"

using namespace engine;

// One day of the daily word: what it brings, and whether it was won.
class DailyRewardSubPanel : public Component {
public:
    enum class PanelStatus { NONE, LOCKED, UNLOCKED, FINISHED, CLAIMED };

    FIELD(int, DayNumber);   // from 0
    FIELD(Ref<Sprite>, m_RewardSprite);
    FIELD(Ref<Label>, m_RewardValue);
    FIELD(Ref<Object>, m_Tick);

    void UpdatePanelData(PanelStatus status);
};

// The daily word: which letters are found, how long the others lie on the road, and what the days bring.
class DailyChallengePanel : public Component {
public:
    FIELD(Ref<Object>, letters);
    FIELD(Ref<Label>, words);   // whose letters they are
    FIELD(Ref<Label>, caption);
    FIELD(Ref<Label>, timeLeft);
    FIELD(std::vector<Ref<DailyRewardSubPanel>>, m_DailyRewardSubPanelList);

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;

    static DailyRewardSubPanel::PanelStatus statusOf(int day);

private:
    void show();
};
