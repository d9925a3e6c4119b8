#pragma once

#include "phone/SocialNetwork.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// What the first log-in brings, wherever it is offered. Each label may be missing.
class LoginGift : public Component {
public:
    FIELD(Ref<Label>, CoinsCurrentCoins);
    FIELD(Ref<Label>, Revive_btn_CurrentPremiumCoins);
    FIELD(Ref<Label>, ScoreBooster_freeTokensLabel);   // head starts
    void onEnable() override;
};

// Shows it, and leads to the log-in.
class FaceBookLogingGift : public PopUpBase {
public:
    std::function<void()> accepted;
    MESSAGE(OnButton_Ok)();
};

// Without a network nothing is shared: once more?
class ErrorPopUpShare : public PopUpBase {
public:
    SocialNetwork::Post post;
    MESSAGE(OnButton_Yes)();
};
