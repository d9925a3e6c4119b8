#pragma once

#include "engine.h"
#include "phone/SocialNetwork.h"

using namespace engine;

// The one place through which the game talks to the social network. While the phone asks something, the game is
// blocked; its answer ends that or, should none come, two seconds of waiting.
class FacebookSDKManager : public Component {
public:
    using Result = SocialNetwork::Result;
    using Answered = std::function<void(const Result&)>;

    STATIC(Ref<FacebookSDKManager>, instance);
    STATIC(bool, isValidLogin) = false;   // the player's profile is known, too
    STATIC(Event<const std::string&>, OnLoginSucceded);
    STATIC(Event<const Result&>, OnLoginFailed);
    STATIC(Event<const std::string&>, OnGraphApiSucceded);
    STATIC(Event<>, OnLogout);
    STATIC(Event<const Result&>, OnFeedShareSucceded);
    STATIC(Event<const Result&>, OnFeedShareFailed);

    static bool IsThere();   // somebody could log in, and is old enough
    static bool IsPlayerLoggedIn() { return IsSessionValid(); }
    static bool IsSessionValid();
    static std::string GetAccessToken() { return SocialNetwork::accessToken(); }
    static void LoginWithReadPermissions(const std::vector<std::string>& permissions);
    static void Logout();

    // Each caller hears the answer to his own question.
    static void GraphAPI(const std::string& query, Answered answered);
    static void ShareLink(SocialNetwork::Post post, Answered answered);
    static void SendAppRequest(const std::string& message, Answered answered);

    // For scenes that post in the player's name; none of ours does.
    static void FeedShare(const std::string& toID, const std::string& link, const std::string& linkname,
                          const std::string& linkCaption, const std::string& linkDescription,
                          const std::string& pictureLink);
    static void LoginWithPublishPermission();
    static bool HasGrantedPublishPermission();
    static void SendAppInvite(const std::string& applinkUrl, const std::string& imageLinkUrl);

    void onCreate() override { instance = this; }
    void onStart() override;
    void onAppPause(bool paused) override;

private:
    static Answered blocked(Answered answered);   // blocks until then
    Task TimeoutCall();
    int hidden = 0;   // by the phone's question, and by him who minimises the window meanwhile
    STATIC(bool, canTimeout);
    STATIC(bool, mayPublish);
};
