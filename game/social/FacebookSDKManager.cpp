#include "social/FacebookSDKManager.h"

#include "base/Globals.h"
#include "base/Saved.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/PluginsManager.h"
#include "startup/AgeGateManager.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(FacebookSDKManager);

bool FacebookSDKManager::IsThere() { return SocialNetwork::isThere() && !AgeGateManager::IsMinor(); }
bool FacebookSDKManager::IsSessionValid() { return SocialNetwork::isLoggedIn() && !AgeGateManager::IsMinor(); }

// Where posts lead and what they show without a link or picture of their own: the last addresses that a server named.
static Saved<std::string> shareLink{"FShareLink"}, shareImage{"FShareImage", "trophy"};

// He may have been logged in before anybody asked for his age.
void FacebookSDKManager::onStart() {
    if (shareLink.get().empty()) shareLink = deployment("gamePage");
    shareLink = PluginsManager::GetVariableValue("FShareLink", shareLink.get());
    shareImage = PluginsManager::GetVariableValue("FShareImage", shareImage.get());
    if (SocialNetwork::isLoggedIn() && AgeGateManager::IsMinor()) Logout();
}

FacebookSDKManager::Answered FacebookSDKManager::blocked(Answered answered) {
    GUIManager::instance->EnableBlockerPopup(canTimeout = true);
    return [answered](const Result& result) {
        if (std::exchange(canTimeout, false)) GUIManager::instance->EnableBlockerPopup(false);
        answered(result);
    };
}

// The waiting begins when the phone's own screens are gone. One may follow another at once, as a post the log-in.
void FacebookSDKManager::onAppPause(bool paused) {
    hidden = std::max(hidden + (paused ? 1 : -1), 0);
    if (hidden > 0) return stopTask<&FacebookSDKManager::TimeoutCall>();
    if (canTimeout) restartTask(TimeoutCall());
}

Task FacebookSDKManager::TimeoutCall() {
    co_await realSeconds(2);
    if (!std::exchange(canTimeout, false)) co_return;
    GUIManager::instance->EnableBlockerPopup(false);
    Globals::Toast("Toast_No_Answer");
}

void FacebookSDKManager::LoginWithReadPermissions(const std::vector<std::string>&) {
    SocialNetwork::logIn(blocked([](const Result& result) {
        if (result.isGood())
            OnLoginSucceded(result.text);
        else
            OnLoginFailed(result);
    }));
}

void FacebookSDKManager::Logout() {
    SocialNetwork::logOut();
    isValidLogin = mayPublish = false;
    OnLogout();
}

void FacebookSDKManager::GraphAPI(const std::string& query, Answered answered) {
    SocialNetwork::get(query, [answered](const Result& result) {
        answered(result);
        if (result.isGood()) OnGraphApiSucceded(result.text);
    });
}

void FacebookSDKManager::ShareLink(SocialNetwork::Post post, Answered answered) {
    if (post.link.empty()) post.link = shareLink;
    if (post.picture.empty()) post.picture = shareImage;
    post.words += " #VarEzedav";
    SocialNetwork::share(post, blocked(answered));
}

void FacebookSDKManager::SendAppRequest(const std::string& message, Answered answered) {
    SocialNetwork::invite(message, blocked(answered));
}
