#pragma once

#include "widgets/widgets.h"

using namespace engine;

// A paused run: the missions, the daily word, and the ways on.
class PausePanel : public Component {
public:
    FIELD(Ref<Object>, LetterGrid);
    FIELD(Ref<Label>, m_ProgressText);
    FIELD(Ref<Label>, m_CompleteChallengeIn);
    FIELD(Ref<Label>, m_TimeLeft);
    FIELD(Ref<Object>, Reward_safebox);   // today's reward
    FIELD(Ref<Object>, Reward_coin);
    FIELD(Ref<Object>, Reward_superbox);

    void onCreate() override;
    void onEnable() override;
    void onAppFocus(bool focused) override;

    MESSAGE(OnButton_Resume)();
    MESSAGE(OnButton_MainMenu)();
    MESSAGE(OnButton_Settings)();
    MESSAGE(OnMissionInfoBtn)();

    void Initialize();

private:
    void UpdateDailyLetters();
    void showReward();
    Task countDown();
};
