#pragma once

#include "base/Saved.h"
#include "engine.h"
#include "phone/SocialNetwork.h"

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

    // --- The log-in: what the player wants it for follows as soon as it is done ---

    using Then = std::function<void()>;
    void showFacebookLoginScreen(eFacebookLoginSource source = eFacebookLoginSource::LEADERBOARD, Then then = {});
    void ShowFacebookPopUp(eFacebookLoginSource source = eFacebookLoginSource::LEADERBOARD,
                           Then then = {});   // says first what it brings
    void ShowFackLoginGift();                 // the same, now and then in the menu

    // --- Friends ---

    MESSAGE(OnButton_Login)() { showFacebookLoginScreen(eFacebookLoginSource::STORE); }
    MESSAGE(OnButton_Invite)();   // 20 coins, however many friends are invited
    void share(const SocialNetwork::Post& post);
    void share(const std::string& words) { share(SocialNetwork::Post{.words = words}); }
    void shareMedal();   // the best that he has

    // --- The challenge of the week ---

    FIELD(Ref<Object>, weeklyChallengeScreen);
    void WeeklyChallengeFacebookPopup();
    void ShowWeeklyChallengeScreen();
    void HideWeeklyChallengeScreen();

private:
    void LoginSuccess(const std::string& result);
    void LoginFailed(const SocialNetwork::Result& result);
    void welcome();
    void GetMe();
    void OnFacebookUserDetailsSuccess(const std::string& reply);
    void ReleaseFBReward(const std::string& reply);
    void InviteSuccess(const std::string& reply);

    Saved<bool> FirstFbLoginDone{"FirstFbLogin"};
    Saved<bool> giftOffered{"isFirstLaunchForFB"};
    bool offeredInThisLaunch = false;
    eFacebookLoginSource FBLoginSource = eFacebookLoginSource::NONE;
    Then afterLogin;
};

// Shows what stands below it only to those who can use it.
class SocialOffer : public Component {
public:
    enum class Needs { Account, FirstLogin, Friends, Challenge };
    FIELD(Needs, needs);
    void onEnable() override;
    void onDisable() override;

private:
    void show();
};
