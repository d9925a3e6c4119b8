#pragma once

#include "widgets/widgets.h"

using namespace engine;

// One day of the daily word.
class DailyRewardSubPanel : public Component {
public:
    enum class PanelStatus { NONE, LOCKED, UNLOCKED, FINISHED, CLAIMED };
    PanelStatus m_PanelStatus = PanelStatus::NONE;
};

// The daily word: which letters are found, and how long the others lie on the road.
class DailyChallengePanel : public Component {
public:
    STATIC(Ref<DailyRewardSubPanel>, m_TodayRewardPanel);

    FIELD(Ref<Object>, letters);
    FIELD(Ref<Label>, caption);
    FIELD(Ref<Label>, timeLeft);

    void onEnable() override;

private:
    Task countDown();
};
