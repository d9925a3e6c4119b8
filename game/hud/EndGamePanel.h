#pragma once

#include "engine.h"
#include "widgets/widgets.h"

// The results of a run, and the way to the next one.
class EndGamePanel : public Component {
public:
    STATIC(Ref<EndGamePanel>, instance);
    STATIC(int, FreeCoinCount) = 0;   // doubled rewards of this run
    STATIC(int, countedRun) = -1;     // whose results were seen: back from the store, they stand still

    FIELD(Ref<Object>, score);              // counts up, like
    FIELD(std::vector<Ref<Object>>, won);   // coins and tokens, which a video doubles
    FIELD(Ref<Object>, wonTokens);          // if there were any
    FIELD(Ref<Object>, celebration);        // of a new best score
    FIELD(Ref<Object>, Highscore);          // says so
    FIELD(Ref<Object>, toBeat);             // else the best so far
    FIELD(Ref<Object>, DoubleCoin);
    FIELD(Ref<Object>, InviteFriends_btn);
    FIELD(Ref<Object>, share);
    FIELD(Ref<Label>, multiplierLabel);
    FIELD(Ref<Object>, BannerPanel);   // a reward for a video
    FIELD(Ref<Sprite>, BannerSprite);
    FIELD(Ref<Label>, BannerAmount);

    FIELD(Ref<Object>, wonCoins);   // fly from here to the balance

    // Those around the player on the board of the town.
    FIELD(Ref<Object>, leaderboardGrid);
    FIELD(Ref<Object>, Friends_gameObject);   // a row
    FIELD(int, neighboursShown) = 3;
    FIELD(float, rowHeight) = 136;

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onDisable() override;
    void onFrame() override { showVideos(); }   // one may get ready while the player reads

    MESSAGE(OnButton_Play)();
    MESSAGE(OnButton_MainMenu)();
    MESSAGE(OnButton_Store)();
    MESSAGE(OnButton_DoubleReward)();
    MESSAGE(OnWatchADButton)();
    MESSAGE(OnMutiplerButton)();
    MESSAGE(OnButton_FacebookLogin)();
    MESSAGE(OnButton_FacebookShare)();

    void showDoubledReward();

private:
    void countWon();
    void showVideos();
    void showInvitation();
    Task celebrate();
    void showNeighbours();
    void onFriends();
};
