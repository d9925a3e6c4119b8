/*
 * Passes sign-in requests to the provider registered for a platform and turns the answers into
 * JSON. Login and Logout look the provider up in providersDict and hand the callback on; without a
 * provider the callback gets an error at once. The recordOf overloads build the records that the
 * ToJsonString and ToString methods write.
 */
#include "plugins/core/Qx_SignIn.h"

#include "plugins/core/QxPluginsLogs.h"

namespace QxPlugins::SignIn {

namespace {

std::string notSupported(Provider provider) {
    return "SignIn Provide " + std::string(engine::nameOf(provider)) + " not supported";
}

// Members without a value are left out.
Value::Record recordOf(std::initializer_list<std::pair<const char*, std::string>> texts) {
    Value::Record record;
    for (const auto& [name, text] : texts)
        if (!text.empty()) record.push_back({name, text});
    return record;
}

Value::Record recordOf(const UserInfo& user) {
    return recordOf({{"userId", user.userId},
                     {"email", user.email},
                     {"displayName", user.displayName},
                     {"idToken", user.idToken},
                     {"error", user.error},
                     {"userDetectionStatus", std::string(engine::nameOf(user.userDetectionStatus))}});
}

Value::Record recordOf(const LoginValidationResult& result) {
    Value::Record record = recordOf({{"errorMsg", result.errorMsg}});
    // A number isn't left out as an empty text is: an answer without an error is still written
    // with credentialState, 0 for Authorized.
    record.insert(record.begin(), {"credentialState", int(result.credentialState)});
    return record;
}

}   // namespace

std::string UserInfo::ToJsonString() const { return engine::toJson(Value(recordOf(*this))); }
std::string Result::ToString() const { return engine::toJson(Value(recordOf({{"errorMsg", errorMsg}}))); }
std::string LoginValidationResult::ToString() const { return engine::toJson(Value(recordOf(*this))); }
// ToString isn't virtual: called through a reference to a base type it writes that type's members
// only. Here userInfo comes first, and only when there is no error.
std::string LogInResult::ToString() const {
    Value::Record record = recordOf(*this);
    if (!IsError()) record.insert(record.begin(), {"userInfo", recordOf(userInfo)});
    return engine::toJson(Value(std::move(record)));
}

std::shared_ptr<SignInProvider> Qx_SignIn::GetProvider(Provider provider) {
    const auto found = providersDict.find(provider);
    return found == providersDict.end() ? nullptr : found->second;
}

bool Qx_SignIn::IsProviderAvailable(Provider provider) {
    const auto known = GetProvider(provider);
    return known && known->IsProviderAvailable();
}

void Qx_SignIn::Login(Provider provider, std::function<void(const LogInResult&)> callback) {
    QxPluginsLogs::Log("Qx_SignIn->>Login->>Called");
    // The shared pointer keeps the provider alive during the call, even if it is taken out of
    // providersDict meanwhile.
    if (const auto known = GetProvider(provider)) return known->Login(std::move(callback));
    // The inner braces fill errorMsg in the base Result; the other members keep their defaults, so
    // a caller has to ask IsError first.
    if (callback) callback({{{notSupported(provider)}}, {}});
}

void Qx_SignIn::Logout(Provider provider, std::function<void(const LogOutResult&)> callback) {
    if (const auto known = GetProvider(provider)) return known->Logout(std::move(callback));
    if (callback) callback({notSupported(provider)});
}

}   // namespace QxPlugins::SignIn
