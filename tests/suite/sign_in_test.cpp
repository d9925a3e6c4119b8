/*
 * Checks that signing in and out answer before the call returns, with an error that names the
 * provider, and that results are written as JSON without the fields that weren't set.
 */
#include "plugins/core/Qx_SignIn.h"

#include <gtest/gtest.h>

using namespace QxPlugins::SignIn;

TEST(SignIn, SaysThatNobodyCanDoIt) {
    std::string login, logout;
    Qx_SignIn::Login(Provider::Apple, [&](const LogInResult& result) { login = result.ToString(); });
    Qx_SignIn::Logout(Provider::Apple, [&](const LogOutResult& result) { logout = result.errorMsg; });
    // Without a callback the call still has to pass.
    Qx_SignIn::Logout(Provider::Apple, nullptr);
    EXPECT_EQ(logout, "SignIn Provide Apple not supported");
    EXPECT_EQ(login, R"({"credentialState":0,"errorMsg":"SignIn Provide Apple not supported"})");
    EXPECT_FALSE(Qx_SignIn::IsProviderAvailable(Provider::Apple));
}

TEST(SignIn, AnswersAreWrittenWithoutWhatIsMissing) {
    const UserInfo mira{
        .userId = "1001", .displayName = "Mira", .userDetectionStatus = UserInfo::UserDetectionStatus::Unknown};
    // The state is written as a number, the detection status by its name.
    EXPECT_EQ(
        (LogInResult{{{}, UserCredentialState::Revoked}, mira}.ToString()),
        R"({"userInfo":{"userId":"1001","displayName":"Mira","userDetectionStatus":"Unknown"},"credentialState":1})");
}
