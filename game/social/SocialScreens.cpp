#include "social/SocialScreens.h"

#include "plugins/core/Deployment.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "social/FacebookSDKManager.h"
#include "social/GPGSManager.h"
#include "social/LeaderBoardManager.h"
#include "social/SocialPopUps.h"
#include "store/LoginReward.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"

COMPONENT(SocialScreens);

namespace {

constexpr int coinsForInvitation = 20;

PopupManager& popups() { return *PopupManager::GetInstance(); }
GUIManager& gui() { return *GUIManager::instance; }

std::string memberOf(const std::string& reply, const char* name) {
    const auto record = QxJsonHelper::Deserialize<Value>(reply);
    const Value* member = record ? record->find(name) : nullptr;
    return member ? member->text() : "";
}

}   // namespace

void SocialScreens::onCreate() {
    instance = this;
    FacebookSDKManager::OnLoginSucceded.add(this, &SocialScreens::LoginSuccess);
    FacebookSDKManager::OnLoginFailed.add(this, &SocialScreens::LoginFailed);
    FacebookSDKManager::OnGraphApiSucceded.add(this, &SocialScreens::ReleaseFBReward);
}

void SocialScreens::onStart() {
    GPGSManager::Init();
    GetMe();
}

// --- The log-in ---

void SocialScreens::showFacebookLoginScreen(eFacebookLoginSource source) {
    popups().ClosePopup<FaceBookLogingGift>();
    if (!app().online) return gui().message("No_Network_Connection");
    if (FacebookSDKManager::IsSessionValid()) return GetMe();
    FBLoginSource = source;
    FacebookSDKManager::LoginWithReadPermissions({"user_friends"});
}

void SocialScreens::ShowFacebookPopUp() {
    offeredInThisLaunch = giftOffered = true;
    if (LoginReward::IsFBClaimed()) return showFacebookLoginScreen();
    popups().ActivatePopUp<FaceBookLogingGift>(Popup::FacebookLoginGift);
}

// When he first comes back to the menu, and then at every so many starts of the game.
void SocialScreens::ShowFackLoginGift() {
    const int starts = settings().getInt("LaunchCountSessions"),
              rhythm = Globals::RemoteNumber("FBLoingLaunchSession", 0);
    const bool due = !giftOffered || (rhythm > 0 && starts > 0 && starts % rhythm == 0);
    if (!due || offeredInThisLaunch || FirstFbLoginDone || !app().online || !FacebookSDKManager::IsThere()) return;
    if (GameManager::TotalGamesPlayed > 0 && !popups().blocks()) ShowFacebookPopUp();
}

void SocialScreens::LoginSuccess(const std::string&) {
    GetMe();
    if (LoginReward::IsFBClaimed()) Globals::Toast("Toast_Logged_In");
    if (!toShare.empty()) share(std::exchange(toShare, ""));
}

void SocialScreens::LoginFailed(const std::string&) {
    toShare.clear();
    Globals::Toast("Toast_Login_Failed");
}

void SocialScreens::GetMe() {
    if (!FacebookSDKManager::IsSessionValid()) return;
    FacebookSDKManager::GraphAPI("/me?fields=name", [](const FacebookSDKManager::Result& result) {
        if (instance) instance->OnFacebookUserDetailsSuccess(result.isGood() ? result.text : "");
    });
}

void SocialScreens::OnFacebookUserDetailsSuccess(const std::string& reply) {
    const std::string id = memberOf(reply, "id"), name = memberOf(reply, "name");
    if (id.empty() || name.empty()) return Globals::Toast("Toast_Login_Failed");
    QxAnalyticsManager::SendEvent_RevoruMarvek(FirstFbLoginDone ? "Facebook_Login" : "First_fb_Login", name,
                                               {std::string(nameOf(FBLoginSource))});
    FacebookSDKManager::isValidLogin = FirstFbLoginDone = true;
    LeaderBoardManager::GetFacebookFriendsData();
}

// Whatever the network first answers proves the log-in.
void SocialScreens::ReleaseFBReward(const std::string&) { LoginReward::claim(); }

// --- Friends ---

void SocialScreens::OnButton_Invite() {
    if (!app().online) return gui().message("No_Network_Connection");
    if (!FacebookSDKManager::IsSessionValid()) return ShowFacebookPopUp();
    FacebookSDKManager::SendAppRequest(deployment("invitation"), [](const FacebookSDKManager::Result& result) {
        if (!instance || result.cancelled) return;
        if (!result.isGood()) return gui().message("FacebookInviteFailed");
        instance->InviteSuccess(result.text);
    });
}

void SocialScreens::InviteSuccess(const std::string& reply) {
    if (memberOf(reply, "to").empty()) return;
    DataManager& data = *DataManager::instance;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Invite_Friends", "Leaderboards", Flow::Source, coinsForInvitation,
                                               Money::Coins, data.GetTotalCoins());
    data.adjustTotalCoins(coinsForInvitation, "SocialLogin");
    data.Save();
    gui().ShowFullyUpgradePopup(true);
    gui().fullyUpgradePopUp->m_desc->text = Globals::GetText("CoinsAdded", std::to_string(coinsForInvitation));
}

void SocialScreens::share(const std::string& words) {
    if (!app().online) return gui().message("No_Network_Connection");
    if (!FacebookSDKManager::IsSessionValid()) {
        toShare = words;
        return showFacebookLoginScreen(eFacebookLoginSource::END_SCREEN);
    }
    FacebookSDKManager::ShareLink(deployment("gamePage"), words, [](const FacebookSDKManager::Result& result) {
        if (!result.cancelled) Globals::Toast(result.isGood() ? "Toast_Shared" : "Toast_Not_Shared");
    });
}
