#pragma once

#include "phone/SocialNetwork.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// Says what the first log-in brings, and leads there.
class FaceBookLogingGift : public PopUpBase {
public:
    FIELD(Ref<Label>, CoinsCurrentCoins);
    FIELD(Ref<Label>, Revive_btn_CurrentPremiumCoins);
    FIELD(Ref<Label>, ScoreBooster_freeTokensLabel);   // head starts, whatever its name says

    std::function<void()> accepted;

    void onEnable() override;
    MESSAGE(OnButton_Ok)();
};

// The coins among it, on a button that leads to a log-in.
class LoginGiftCoins : public Component {
public:
    FIELD(Ref<Label>, coins);
    void onEnable() override;
};

// Without a network nothing is shared: once more?
class ErrorPopUpShare : public PopUpBase {
public:
    SocialNetwork::Post post;
    MESSAGE(OnButton_Yes)();
};
