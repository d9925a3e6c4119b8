#pragma once

#include "engine.h"

using namespace engine;

// The one place through which the game talks to the social network. Nobody is logged in yet.
class FacebookSDKManager : public Component {
public:
    STATIC(Ref<FacebookSDKManager>, instance);
    STATIC(bool, isValidLogin) = false;   // the player's profile is known, too
    STATIC(Event<const std::string&>, OnLoginSucceded);
    STATIC(Event<const std::string&>, OnLoginFailed);
    STATIC(Event<>, OnLogout);

    static bool IsThere() { return false; }   // somebody could log in
    static bool IsPlayerLoggedIn() { return false; }
    static bool IsSessionValid() { return false; }
    static void LoginWithReadPermissions(const std::vector<std::string>& permissions);
    static void ShareLink(const std::string& link, const std::string& title, const std::string& description,
                          const std::string& picture);
    static void Logout();

    void onCreate() override { instance = this; }
};
