// Popups that offer something during a run.
#pragma once

#include "hud/PopupManager.h"
#include "widgets/widgets.h"

// A booster that the player doesn't own, for coins. Whoever opens it says first which one.
class HeadStartPopup : public PopUpBase {
public:
    STATIC(bool, fromHeadstart) = false;
    STATIC(bool, fromMegaHeadstart) = false;
    STATIC(bool, fromScoreBooster) = false;
    static void setSource(bool headStart, bool megaHeadStart, bool scoreBooster);

    FIELD(Ref<Label>, titleText);
    FIELD(Ref<Sprite>, image);
    FIELD(Ref<Label>, coinText);   // the price, on its button
    FIELD(int, scoreBoosterPrice) = 900;

    void onEnable() override;
    MESSAGE(BuyBtn)();
    MESSAGE(CloseBtn)();   // the ride goes on

private:
    int price() const;
};

// Too few coins or tokens.
class InsufficientCurrencyPopup : public PopUpBase {
public:
    FIELD(Ref<Label>, labelPopupHeader);
    FIELD(Ref<Label>, labelInsufficientBy);
    FIELD(Ref<Sprite>, image);

    void onEnable() override;
    void onDisable() override { callbackTag.clear(); }
    MESSAGE(HideScreen)();   // brings back the revive offer if that led here
};

// A free power-up for a video, at a run's start.
class FreePowerUpPopUp : public PopUpBase {
public:
    MESSAGE(OnButton_Cancel)();
};

class PopUpSkipFTUE : public PopUpBase {
public:
    MESSAGE(OnClick_Yes)();
    MESSAGE(OnClick_No)();   // back to the lesson
};
