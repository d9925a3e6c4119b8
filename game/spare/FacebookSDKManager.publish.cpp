// Posts to somebody's own page, and the right to make them.
#include "social/FacebookSDKManager.h"

void FacebookSDKManager::FeedShare(const std::string&, const std::string& link, const std::string& linkname,
                                   const std::string& linkCaption, const std::string& linkDescription,
                                   const std::string& pictureLink) {
    SocialNetwork::share(
        {.picture = pictureLink, .words = linkname + linkCaption + " " + linkDescription, .link = link},
        blocked([](const Result& result) { (result.isGood() ? OnFeedShareSucceded : OnFeedShareFailed)(result); }));
}

void FacebookSDKManager::LoginWithPublishPermission() {
    SocialNetwork::logIn(blocked([](const Result& result) {
        if (!result.isGood()) return OnLoginFailed(result);
        mayPublish = true;
        OnLoginSucceded(result.text);
    }));
}

bool FacebookSDKManager::HasGrantedPublishPermission() { return IsSessionValid() && mayPublish; }

// The network has no such invitations any more: the blocker goes when its time is up.
void FacebookSDKManager::SendAppInvite(const std::string&, const std::string&) {
    blocked([](const Result&) {});
}
