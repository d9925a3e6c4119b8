#pragma once

#include "widgets/widgets.h"

using namespace engine;

// A paused run: the missions, the daily word, and the ways on.
class PausePanel : public Component {
public:
    FIELD(Ref<Label>, MultiplierSet);
    FIELD(Ref<Label>, nextMultiplier);
    FIELD(Ref<ProgressBar>, m_Progressbar);             // of the whole set
    FIELD(std::vector<Ref<Sprite>>, Progress_badges);   // light at these shares of it
    FIELD(std::vector<float>, badgeThresholds) = {0.07f, 0.4f, 0.74f};

    FIELD(Ref<Object>, missionsGrid);
    FIELD(std::vector<Ref<Object>>, rows);   // one for each mission
    FIELD(Ref<Object>, moreMissions);        // instead of the rows when there are none left

    FIELD(Ref<Object>, LetterGrid);
    FIELD(Ref<Label>, m_ProgressText);
    FIELD(Ref<Label>, m_CompleteChallengeIn);
    FIELD(Ref<Label>, m_TimeLeft);
    FIELD(Ref<Object>, Reward_safebox);   // today's reward
    FIELD(Ref<Object>, Reward_coin);
    FIELD(Ref<Object>, Reward_superbox);

    void onEnable() override;
    void onAppFocus(bool focused) override;

    MESSAGE(OnButton_Resume)();
    MESSAGE(OnButton_MainMenu)();
    MESSAGE(OnButton_Settings)();
    MESSAGE(OnMissionInfoBtn)();
    MESSAGE(BuyMission)(int slot);
    MESSAGE(OnButton_AD)(int slot);

    void Initialize();

private:
    void UpdateWidgetPanel();
    void showMission(int slot);
    void UpdateDailyLetters();
    void showReward();
    void SkipMission(int slot);
    void CheckForLevelUp();
    Task countDown();
};
