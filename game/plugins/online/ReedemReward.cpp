#include "plugins/online/ReedemReward.h"

#include "plugins/core/Deployment.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/IgnoringCase.h"

#include <set>

namespace QxPlugins::ReedemRewardAPI {

namespace {

constexpr Coded packed{.base64 = true, .aes = true};

// What the device remembers of a code. A player types it, so it gets no way to the suite's other keys, which all have
// a "_".
std::string plain(const std::string& id) {
    std::string name = Transfer::escaped(id);
    for (auto at = name.find('_'); at != name.npos; at = name.find('_', at)) name.replace(at, 1, "%5F");
    return name;
}
std::string seenKey(const std::string& id) { return "qx_" + plain(id); }
std::string codeKey(const std::string& id) { return plain(id) + "_ErrorCode"; }
std::string key(const std::string& id, const char* what) { return plain(id) + "_RedeemReward_" + what; }

std::string GetDescription(Error error) {
    switch (error) {
        case Error::None: return "";
        case Error::E000: return "Error in Network Connection";
        case Error::E001: return "Invalid Request, Parameter missing";
        case Error::E002: return "Entry Not Present In Database";
        case Error::E003: return "Reward Already Claimed";
    }
    return "";
}

ReedemRewardData remembered(const std::string& id) {
    ReedemRewardData reward;
    reward.id = id;
    reward.developerData = QxPlayerPref::GetString(key(id, "DeveloperData"), "");
    reward.errorCode = Error(std::clamp(QxPlayerPref::GetInt(codeKey(id), 0), 0, int(Error::E003)));
    reward.isCollected = QxPlayerPref::GetBool(key(id, "IsCollected"), false);
    return reward;
}

void remember(const ReedemRewardData& reward) {
    const QxPlayerPref::Together together;
    QxPlayerPref::SetString(seenKey(reward.id), reward.id);
    QxPlayerPref::SetString(key(reward.id, "DeveloperData"), reward.developerData);
    QxPlayerPref::SetInt(codeKey(reward.id), int(reward.errorCode));
    QxPlayerPref::SetBool(key(reward.id, "IsError"), reward.isError);
}

// By name or number; what is neither counts as a failed exchange.
Error errorNamed(const std::string& code) {
    const auto error = EnumUtils::ParseEnum<Error>(code);
    return error > Error::None && error <= Error::E003 ? *error : Error::E000;
}

void apply(const Value& reply, ReedemRewardData& reward) {
    const auto text = [&](const char* name) { return Util::GetStringFromJson(reply, name, ""); };
    if (IgnoringCase::same(text("status"), "ok")) {
        reward.isError = false;
        reward.errorCode = Error::None;
        reward.developerData = text("developerData");
    } else if (IgnoringCase::same(text("status"), "error")) {
        reward.errorDesc = text("message");
        if (!text("code").empty()) reward.errorCode = errorNamed(text("code"));
    }
}

Transfer::Request question(const std::string& id, bool isCheck) {
    Value::Record body{{"uniqueId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                       {"gameId", PluginsManager::gameId},
                       {"redeemId", id}};
    if (isCheck) body.push_back({"requestType", "reedemReward"});
    return post(deployment("rewardServer") + "/vgamesapi/redeemReward", body);
}

// Tells the server once that the code arrived.
Task acknowledge(std::string id) {
    if (QxPlayerPref::GetBool(key(id, "DidSendAckToServer"), false)) co_return;
    Answer answer("RedeemAcknowledgement", question(id, false), packed, saysOk);
    const bool done = co_await answer;
    QxPlayerPref::SetBool(key(id, "DidSendAckToServer"), done);
}

struct Codes {
    STATIC(std::set<std::string>, underWay);
};

// Typed twice, a code is asked for again when the first answer has been granted.
Task redeem(std::string id, ReedemReward::ReedemRewardDelegate delegateMethod) {
    while (!Codes::underWay.insert(id).second) co_await nextFrame();
    ReedemRewardData reward = remembered(id);
    if (reward.isCollected || reward.errorCode == Error::E003) {
        reward.errorCode = Error::E003;
    } else {
        Answer answer("Redeem", question(id, true), packed, [](const std::string& text) {
            return QxJsonHelper::Deserialize<Value>(text, "redeem").value_or(Value());
        });
        const Value reply = co_await answer;
        if (answer.error.empty())
            apply(reply, reward);
        else
            reward.errorCode = Error::E000;
    }
    if (reward.isError && reward.errorDesc.empty()) reward.errorDesc = GetDescription(reward.errorCode);
    remember(reward);
    if (!reward.isError) QxPluginHost::hostComponent->startTask(acknowledge(id));
    if (reward.isCollected) reward.developerData.clear();
    Codes::underWay.erase(id);
    delegateMethod(reward);
}

}   // namespace

void ReedemRewardData::SetIsCollected() { QxPlayerPref::SetBool(key(id, "IsCollected"), isCollected = true); }

void ReedemReward::Reedem(const std::string& id, ReedemRewardDelegate delegateMethod) {
    QxPluginHost::hostComponent->startTask(redeem(id, std::move(delegateMethod)));
}

}   // namespace QxPlugins::ReedemRewardAPI
