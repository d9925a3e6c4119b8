// Popups that hand something over, and those that say when there will be more.
#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class WelcomeBackPopUp : public PopUpBase {};
class PopUpMysteryBoxTimer : public PopUpBase {};    // when the next reward box is free
class MysteryBoxRewardPanel : public PopUpBase {};   // what a reward box may hold

// A short banner of the daily word. GUIManager fills it.
class PopUpDailyChallengeNotification : public PopUpBase {
public:
    FIELD(Ref<Label>, DailyChallengeComplete_text);
    FIELD(Ref<Sprite>, DailyChallengeCurrentReward_Tex);
    FIELD(Ref<Object>, DailyChallenge_CalenderIcon);
    FIELD(Ref<Object>, DailyChallengeGrid);   // its first child holds the cells of the letters
};
