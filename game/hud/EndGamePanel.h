#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The results of a run, and the way to the next one.
class EndGamePanel : public Component {
public:
    STATIC(Ref<EndGamePanel>, instance);
    STATIC(int, FreeCoinCount) = 0;   // doubled rewards on this visit

    FIELD(std::vector<Ref<Object>>, results);   // numbers of the run that count up
    FIELD(Ref<Object>, DoubleCoin);
    FIELD(Ref<Object>, InviteFriends_btn);
    FIELD(Ref<Label>, CurrentCoins);
    FIELD(Ref<Label>, CurrentPremiumCoins);

    // Before the player has logged in to the social network: his own results.
    FIELD(Ref<Object>, _PlayerDataObject);
    FIELD(Ref<Label>, Player_HighScore);
    FIELD(Ref<Label>, multiplierLabel);
    FIELD(Ref<Object>, BannerPanel);   // a reward for a video
    FIELD(Ref<Sprite>, BannerSprite);
    FIELD(Ref<Label>, BannerAmount);

    // And then those of his friends.
    FIELD(Ref<Object>, LeaderboardObject);
    FIELD(Ref<Object>, loadingImage);
    FIELD(Ref<Object>, leaderboardGrid);
    FIELD(Ref<Object>, Friends_gameObject);   // a row: name, score, rank, picture, highlight
    FIELD(int, NumberofFriendsShown) = 10;
    FIELD(float, rowHeight) = 120;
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

    void CoinUpdate();
    void TokenUpdate();
    void showDoubledReward();
    void ShowPlayerData(bool active);   // else the board of the friends

private:
    int countedRun = -1;   // back from the store, its numbers stand still
    void countResults();
    void updateOwnScore();
    void showBanner();
    void showInvitation();
    Task DoubleRewardCheck();
    Task ShowLeaderboard();
    Task CoinUpdateAnimation();
    Task TokenUpdateAnimation();
    void LeaderboardGridObjects();
    void OnLoginSuccess(const std::string& result);
    void OnLogout();
};
