// Signing in with a platform's account. Whoever brings one registers it in `providersDict`; the game has none yet.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <functional>
#include <map>
#include <memory>

namespace QxPlugins::SignIn {

enum class Provider { Apple };
enum class UserCredentialState { Authorized, Revoked, NotFound };

struct UserInfo {
    enum class UserDetectionStatus { LikelyReal, Unknown, Unsupported };

    std::string userId, email, displayName, idToken, error;
    UserDetectionStatus userDetectionStatus = UserDetectionStatus::LikelyReal;

    std::string ToJsonString() const;
};

// All answers can be written as JSON. One with an error says nothing else.
struct Result {
    std::string errorMsg;
    bool IsError() const { return !errorMsg.empty(); }
    std::string ToString() const;
};
using LogOutResult = Result;

struct LoginValidationResult : Result {
    UserCredentialState credentialState = UserCredentialState::Authorized;
    bool IsLoginValid() const { return credentialState == UserCredentialState::Authorized; }
    std::string ToString() const;
};

struct LogInResult : LoginValidationResult {
    UserInfo userInfo;
    std::string ToString() const;
};

class SignInProvider {
public:
    virtual ~SignInProvider() = default;
    virtual void Login(std::function<void(const LogInResult&)> callback) = 0;
    virtual void Logout(std::function<void(const LogOutResult&)> callback) = 0;
    virtual void IsLoginValid(std::function<void(const LoginValidationResult&)> callback) = 0;
    virtual bool IsProviderAvailable() = 0;
};

// Callbacks may be left out.
struct Qx_SignIn {
    using Providers = std::map<Provider, std::shared_ptr<SignInProvider>>;
    STATIC(Providers, providersDict);

    static void Login(Provider provider, std::function<void(const LogInResult&)> callback);
    static void Logout(Provider provider, std::function<void(const LogOutResult&)> callback);
    static bool IsProviderAvailable(Provider provider);
    static std::shared_ptr<SignInProvider> GetProvider(Provider provider);   // null when there is none
};

}   // namespace QxPlugins::SignIn
