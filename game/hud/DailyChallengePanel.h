#pragma once

#include "engine.h"

using namespace engine;

// One day of the daily word.
class DailyRewardSubPanel : public Component {
public:
    enum class PanelStatus { NONE, LOCKED, UNLOCKED, FINISHED, CLAIMED };
    PanelStatus m_PanelStatus = PanelStatus::NONE;
};

// The daily word and the rewards of its days.
class DailyChallengePanel : public Component {
public:
    STATIC(Ref<DailyRewardSubPanel>, m_TodayRewardPanel);
};
