#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// After a crash: ride on for tokens or a video, while the time runs. GameManager counts it down.
class RevivePanel : public PopUpBase {
public:
    STATIC(Ref<RevivePanel>, instance);

    FIELD(Ref<Object>, WatchVideo);             // a video alone
    FIELD(Ref<Object>, reviveButtonOnCenter);   // tokens alone
    FIELD(Ref<Object>, reviveADButton);         // either: holds a button for each
    FIELD(Ref<Label>, tokenCountCenter);
    FIELD(Ref<Label>, tokenCountCenterADRevive);

    // What a video brings besides, in the layouts without and with tokens.
    FIELD(Ref<Object>, ImageCollectbleObj);
    FIELD(Ref<Sprite>, ImageCollectibleSprite);
    FIELD(Ref<Label>, bonusText);
    FIELD(Ref<Object>, ImageCollectibleReviveADObj);
    FIELD(Ref<Sprite>, ImageCollectibleReviveADSprite);
    FIELD(Ref<Label>, bonusTextReviveAD);

    FIELD(Ref<ProgressBar>, goRevive);   // the time left, 1 to 0
    FIELD(Ref<Label>, Countdown);        // in whole seconds
    FIELD(Color, urgentColor);           // of the last two
    FIELD(Ref<Label>, descriptionText);

    // The next opponent on the board.
    FIELD(Ref<Object>, botsData);
    FIELD(Ref<Label>, botScore);
    FIELD(Ref<Label>, botName);
    FIELD(Ref<Object>, botImage);

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onFrame() override;

    MESSAGE(OnButton_Revive)();
    MESSAGE(OnButton_WatchVideo)();

private:
    void chooseLayout();
    void showOpponent();
    void beat();
    void UpdateInfo(Sprite* Image, Object* Obj, Label* Text);
    void lookForTokens(int missing);
    std::string shownSeconds;
};
