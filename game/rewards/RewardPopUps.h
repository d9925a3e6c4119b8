// Popups that hand something over, and those that say when there will be more.
#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// For somebody who was away for long: a gift at once, or a larger one for a video.
class WelcomeBackPopUp : public PopUpBase {
public:
    FIELD(Ref<Object>, gift);   // both have a place for each thing
    FIELD(Ref<Object>, larger);
    FIELD(Ref<Object>, video);

    void onEnable() override;
    void onFrame() override;
    void onDisable() override;   // reports what became of it
    MESSAGE(OnButton_Get)();
    MESSAGE(OnButton_Ad)();
    MESSAGE(OnButton_Close)() { ClosePopup(); }
};

// When the next reward box is free.
class PopUpMysteryBoxTimer : public PopUpBase {
public:
    FIELD(Ref<Label>, timerText);
    FIELD(Ref<Label>, timerReductionText);
    FIELD(Ref<Object>, Video_btn);

    void onFrame() override;   // it closes when the box is ready
    MESSAGE(WatchAd)();
};

// What a reward box may hold.
class MysteryBoxRewardPanel : public PopUpBase {
public:
    FIELD(Ref<Object>, goods);   // a place for each kind

    void onEnable() override;
    MESSAGE(OnButton_Close)() { ClosePopup(); }
};

// A short banner of the daily word: a letter, or all of them.
class PopUpDailyChallengeNotification : public PopUpBase {
public:
    FIELD(Ref<Label>, DailyChallengeComplete_text);
    FIELD(Ref<Sprite>, DailyChallengeCurrentReward_Tex);
    FIELD(Ref<Object>, DailyChallenge_CalenderIcon);
    FIELD(Ref<Object>, DailyChallengeGrid);   // its first child holds the cells of the letters

    void onEnable() override;   // it may have waited for another one
    void showLetters();
    void showComplete();
};
