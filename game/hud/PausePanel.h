#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

class LevelUpPopup;
class PopUpMissionInfo;

// A paused run: the missions, the daily word, and the ways on.
class PausePanel : public Component {
public:
    FIELD(Ref<Label>, MultiplierSet);
    FIELD(Ref<Label>, m_TimeLeft);
    FIELD(Ref<Label>, m_CompleteChallengeIn);
    FIELD(Ref<Grid>, LetterGrid);
    FIELD(Ref<Object>, missionsGrid);
    FIELD(Ref<Object>, moreMissions);   // instead of the rows when there are none left
    FIELD(std::vector<Ref<Sprite>>, Mission_Icons);
    FIELD(std::vector<Ref<Object>>, Mission_Checkmarks);
    FIELD(std::vector<Ref<ProgressBar>>, Mission_Progress);
    FIELD(std::vector<Ref<Label>>, Mission_Info);
    FIELD(std::vector<Ref<Label>>, Mission_Skip_Cost);
    FIELD(std::vector<Ref<Object>>, Mission_Skip_Button);
    FIELD(Ref<Object>, adbtn2);   // skip the second or third for a video
    FIELD(Ref<Object>, adbtn3);
    FIELD(Ref<ProgressBar>, m_Progressbar);
    FIELD(Ref<Label>, m_ProgressText);
    FIELD(std::vector<Ref<Sprite>>, Progress_badges);
    FIELD(Ref<Object>, Reward_safebox);   // today's reward
    FIELD(Ref<Object>, Reward_coin);
    FIELD(Ref<Object>, Reward_superbox);
    FIELD(Color, m_LetterColor);
    FIELD(Color, m_DisableColor);

    void onEnable() override;
    void onAppFocus(bool focused) override;

    MESSAGE(OnButton_Resume)();
    MESSAGE(OnButton_MainMenu)();
    MESSAGE(OnButton_Settings)();
    MESSAGE(OnMissionInfoBtn)();
    MESSAGE(BuyMission)(int slot);
    MESSAGE(OnButton_AD)(int slot);

    void Initialize();
};
