#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// Says what the first log-in brings, and leads there.
class FaceBookLogingGift : public PopUpBase {
public:
    FIELD(Ref<Label>, CoinsCurrentCoins);
    FIELD(Ref<Label>, Revive_btn_CurrentPremiumCoins);
    FIELD(Ref<Label>, ScoreBooster_freeTokensLabel);   // head starts, whatever its name says

    void onEnable() override;
    MESSAGE(OnButton_Ok)();
};
