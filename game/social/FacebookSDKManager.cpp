#include "social/FacebookSDKManager.h"

COMPONENT(FacebookSDKManager);

void FacebookSDKManager::LoginWithReadPermissions(const std::vector<std::string>&) { OnLoginFailed("no network"); }

void FacebookSDKManager::ShareLink(const std::string&, const std::string&, const std::string&, const std::string&) {}

void FacebookSDKManager::Logout() {
    isValidLogin = false;
    OnLogout();
}
