#pragma once

#include "engine.h"
#include "run/Saved.h"

using namespace engine;

// Where a log-in was started.
enum class eFacebookLoginSource { NONE, LEADERBOARD, SETTINGS, END_SCREEN, STORE };

// What friends and the log-in bring to the screens of the game. Stands beside GUIManager. On a phone without an account
// none of it is offered.
class SocialScreens : public Component {
public:
    STATIC(Ref<SocialScreens>, instance);

    void onCreate() override;
    void onStart() override;

    eFacebookLoginSource FBLoginSource = eFacebookLoginSource::NONE;
    void showFacebookLoginScreen(eFacebookLoginSource source = eFacebookLoginSource::LEADERBOARD);
    void ShowFacebookPopUp();               // says first what a log-in brings
    void ShowFackLoginGift();               // so it is called: the same, now and then in the menu
    MESSAGE(OnButton_Invite)();             // 20 coins, however many friends are invited
    void share(const std::string& words);   // whoever isn't logged in does that first

private:
    void LoginSuccess(const std::string& result);
    void LoginFailed(const std::string& error);
    void GetMe();
    void OnFacebookUserDetailsSuccess(const std::string& reply);
    void ReleaseFBReward(const std::string& reply);
    void InviteSuccess(const std::string& reply);

    Saved<bool> FirstFbLoginDone{"FirstFbLogin"};
    Saved<bool> giftOffered{"isFirstLaunchForFB"};
    bool offeredInThisLaunch = false;
    std::string toShare;   // after the log-in
};
