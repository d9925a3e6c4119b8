#include "social/SocialScreens.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/AchievementManager.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/GPGSManager.h"
#include "social/LeaderBoardManager.h"
#include "social/LoginReward.h"
#include "social/SocialManager.h"
#include "social/SocialPopUps.h"
#include "ui/CoinFlight.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/LeadsBack.h"
#include "ui/MessagePopUps.h"

COMPONENT(SocialScreens);
COMPONENT(SocialOffer);

namespace {

constexpr int coinsForInvitation = 20;

PopupManager& popups() { return *PopupManager::GetInstance(); }
GUIManager& gui() { return *GUIManager::instance; }
SocialScreens& screens() { return *SocialScreens::instance; }

const ClickActions actions{
    {ClickType::badgeShare, [](auto&) { screens().shareMedal(); }},
    {ClickType::WeeklyChallengeFacebookPopup, [](auto&) { screens().WeeklyChallengeFacebookPopup(); }},
    {ClickType::WeeklyChallenge, [](auto&) { screens().ShowWeeklyChallengeScreen(); }},
    {ClickType::BackFromWeeklyChallenge, [](auto&) { screens().HideWeeklyChallengeScreen(); }},
    {ClickType::FreeFaceBookRewardOk_btn, [](auto&) { popups().ClosePopup<FaceBookLogingGift>(); }},
    {ClickType::FreeFaceBookRewardClose_btn, [](auto&) { popups().ClosePopup<FaceBookLogingGift>(); }},
    {ClickType::FBAchv, [](auto&) { gui().showGUI(GUIState::Achievements); }},
    {ClickType::AchievementsFBYes,
     [](auto&) {
         screens().showFacebookLoginScreen(eFacebookLoginSource::NONE);
         if (app().online) gui().showGUI(GUIState::Achievements);
     }},
    {ClickType::GPGSSignOut, [](auto&) { GPGSManager::Logout(), LeadsBack::back(); }},
    {ClickType::ShowAchievementGPGS, [](auto&) { GPGSManager::ShowAchievementsUI(); }},
};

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

void SocialScreens::showFacebookLoginScreen(eFacebookLoginSource source, Then then) {
    if (!app().online) return gui().message("No_Network_Connection");
    if (FacebookSDKManager::IsSessionValid()) return GetMe();
    FBLoginSource = source;
    afterLogin = std::move(then);
    FacebookSDKManager::LoginWithReadPermissions({"user_friends"});
}

void SocialScreens::ShowFacebookPopUp(eFacebookLoginSource source, Then then) {
    if (!app().online) return gui().message("No_Network_Connection");
    offeredInThisLaunch = giftOffered = true;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Leaderboards", "FB_Connect", {"No"});
    if (LoginReward::IsFBClaimed()) return showFacebookLoginScreen(source, std::move(then));
    const auto popup = popups().ActivatePopUp<FaceBookLogingGift>(Popup::FacebookLoginGift);
    popup->accepted = [=, this] { showFacebookLoginScreen(source, then); };
}

// When he first comes back to the menu, and then at every so many starts of the game.
void SocialScreens::ShowFackLoginGift() {
    const int starts = settings().getInt("LaunchCountSessions"),
              rhythm = PluginsManager::GetVariableValue("FBLoingLaunchSession", 0);
    const bool due = !giftOffered || (rhythm > 0 && starts > 0 && starts % rhythm == 0);
    if (!due || offeredInThisLaunch || FirstFbLoginDone || !app().online || !FacebookSDKManager::IsThere()) return;
    if (GameManager::TotalGamesPlayed > 0 && gui().isScreenFree()) ShowFacebookPopUp();
}

void SocialScreens::LoginSuccess(const std::string&) {
    if (const Then then = std::exchange(afterLogin, nullptr)) return then();
    welcome();
}

void SocialScreens::LoginFailed(const SocialNetwork::Result& result) {
    afterLogin = nullptr;
    if (!result.cancelled) Globals::Toast("Toast_Login_Failed");
}

void SocialScreens::welcome() {
    GetMe();
    if (LoginReward::IsFBClaimed()) Globals::Toast("Toast_Logged_In");
}

void SocialScreens::GetMe() {
    if (!FacebookSDKManager::IsSessionValid()) return;
    FacebookSDKManager::GraphAPI("/me?fields=name", [](const FacebookSDKManager::Result& result) {
        if (!instance || !FacebookSDKManager::IsSessionValid()) return;   // he has logged out meanwhile
        instance->OnFacebookUserDetailsSuccess(result.isGood() ? result.text : "");
    });
}

void SocialScreens::OnFacebookUserDetailsSuccess(const std::string& reply) {
    const std::string id = memberOf(reply, "id"), name = memberOf(reply, "name");
    if (id.empty() || name.empty()) return Globals::Toast("Toast_Login_Failed");
    GameManager::instance->m_userID = id, GameManager::instance->m_username = name;
    QxAnalyticsManager::SendEvent_RevoruMarvek(FirstFbLoginDone ? "Facebook_Login" : "First_fb_Login", name,
                                               {std::string(nameOf(FBLoginSource))});
    FacebookSDKManager::isValidLogin = FirstFbLoginDone = true;
    LeaderBoardManager::GetFacebookFriendsData();
}

// Whatever the network first answers proves the log-in.
void SocialScreens::ReleaseFBReward(const std::string&) {
    if (LoginReward::IsFBClaimed()) return;
    const int before = DataManager::instance->GetTotalCoins();
    LoginReward::claim();
    if (!LoginReward::IsFBClaimed()) return;   // there is none
    gui().fullyUpgradePopUp->add("widgets/LoginGift");
    CoinFlight::hold({DataManager::instance->GetTotalCoins() - before});
    CoinFlight::release();
}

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
    CoinFlight::hold({coinsForInvitation});
    CoinFlight::release();
}

// Whoever isn't logged in does that first.
void SocialScreens::share(const SocialNetwork::Post& post) {
    if (!app().online) {
        popups().ActivatePopUp<ErrorPopUpShare>(Popup::Share)->post = post;
        return;
    }
    if (!FacebookSDKManager::IsSessionValid())
        return ShowFacebookPopUp(eFacebookLoginSource::END_SCREEN, [=, this] { welcome(), share(post); });
    FacebookSDKManager::ShareLink(post, [](const FacebookSDKManager::Result& result) {
        if (!result.cancelled) Globals::Toast(result.isGood() ? "Toast_Shared" : "Toast_Not_Shared");
    });
}

void SocialScreens::shareMedal() {
    const int level = DataManager::instance->GetProgressionLevel() + 1;
    for (const char* id : {"Platinum_Medal", "Gold_Medal", "Silver_Medal", "Bronze_Medal"})
        if (const Achievement* medal = AchievementManager::instance->GetAchievement(id);
            medal && medal->achievementGoal <= level)
            return share({.picture = medal->icon, .words = Globals::GetText("UI_Share_" + medal->id)});
}

// --- The challenge of the week ---

void SocialScreens::WeeklyChallengeFacebookPopup() {
    if (FacebookSDKManager::IsSessionValid()) return ShowWeeklyChallengeScreen();
    ShowFacebookPopUp(eFacebookLoginSource::LEADERBOARD, [this] { ShowWeeklyChallengeScreen(); });
}

void SocialScreens::ShowWeeklyChallengeScreen() {
    if (!app().online) return gui().message("No_Network_Connection");
    gui().open(weeklyChallengeScreen);
}

// Whoever has logged in for it gets his gift now, in the menu.
void SocialScreens::HideWeeklyChallengeScreen() {
    LeadsBack::back();
    if (!FacebookSDKManager::isValidLogin) GetMe();
}

// --- Offers ---

static bool isOffered(SocialOffer::Needs needs) {
    switch (needs) {
        case SocialOffer::Needs::Account: return FacebookSDKManager::IsThere();
        case SocialOffer::Needs::FirstLogin: return FacebookSDKManager::IsThere() && !LoginReward::IsFBClaimed();
        case SocialOffer::Needs::Friends:
            return FacebookSDKManager::IsSessionValid() && LeaderBoardManager::instance->hasFriends();
        case SocialOffer::Needs::Challenge: return SocialManager::isThere();
    }
    return false;
}

void SocialOffer::onEnable() {
    LeaderBoardManager::instance->onFetched.add(this, &SocialOffer::show);   // also when he logs in or out
    show();
}

void SocialOffer::onDisable() { LeaderBoardManager::instance->onFetched.remove(this, &SocialOffer::show); }

void SocialOffer::show() {
    for (Object* offer : object->children()) offer->setActive(isOffered(needs));
}
