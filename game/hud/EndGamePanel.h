#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

// The results of a run, and the way to the next one.
class EndGamePanel : public Component {
public:
    STATIC(Ref<EndGamePanel>, instance);
    STATIC(int, FreeCoinCount) = 0;   // doubled rewards on this visit

    FIELD(Ref<Object>, DoubleCoin);
    FIELD(Ref<Object>, InviteFriends_btn);
    FIELD(Ref<Object>, FBLogin_Btn);
    FIELD(Ref<Object>, BannerPanel);   // a reward for a video
    FIELD(Ref<Object>, TokenSprite);
    FIELD(Ref<Object>, CoinSprite);
    FIELD(Ref<Label>, CurrentCoins);
    FIELD(Ref<Label>, CurrentPremiumCoins);
    FIELD(Ref<Label>, multiplierLabel);
    FIELD(Ref<Object>, loadingImage);
    FIELD(Ref<Label>, CoinsCurrentCoins);   // what logging in to the social network brings
    FIELD(Ref<Label>, Revive_btn_CurrentPremiumCoins);
    FIELD(Ref<Label>, ScoreBooster_freeTokensLabel);
    FIELD(Ref<Object>, LeaderboardObject);
    FIELD(Ref<Object>, leaderboardGrid);
    FIELD(Ref<Object>, Friends_gameObject);   // a row: name, score, rank, picture, highlight
    FIELD(int, NumberofFriendsShown) = 10;
    FIELD(Color, inActiveLabelColor);
    FIELD(Color, activeLabelColor);

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onDisable() override;

    MESSAGE(OnButton_Play)();
    MESSAGE(OnButton_MainMenu)();
    MESSAGE(OnButton_Store)();
    MESSAGE(OnButton_DoubleReward)();
    MESSAGE(OnWatchADButton)();
    MESSAGE(OnMutiplerButton)();
    MESSAGE(OnButton_FacebookLogin)();
    MESSAGE(OnButton_FacebookShare)();

    void CoinUpdate();
    void TokenUpdate();
    void ShowPlayerData(bool active);
};
