#pragma once

#include "ui/PopupManager.h"
#include "ui/PriceTag.h"

// A booster that the player doesn't own, for coins. Whoever opens it says first which one.
class HeadStartPopup : public PopUpBase {
public:
    STATIC(bool, fromHeadstart) = false;
    STATIC(bool, fromMegaHeadstart) = false;
    STATIC(bool, fromScoreBooster) = false;
    static void setSource(bool headStart, bool megaHeadStart, bool scoreBooster);

    FIELD(Ref<Label>, titleText);
    FIELD(Ref<Label>, use);
    FIELD(Ref<Sprite>, image);
    FIELD(Ref<PriceTag>, price);

    void onEnable() override;
    FIELD(Ref<Object>, video);
    MESSAGE(BuyBtn)();
    MESSAGE(WatchBtn)();   // for a video instead
    MESSAGE(CloseBtn)();   // the ride goes on

private:
    void start();
};
