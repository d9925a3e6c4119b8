#include "ads/FirstVideoNetwork.h"

#include "plugins/core/QxPlayerPref.h"

using namespace QxPlugins::AdMediation;

FirstVideoNetwork::FirstVideoNetwork() {
    const int age = int(AdMediationManager::GetCurrentAgeFromPref());
    const bool child = age < AdMediationConfig::Instance()->GetSafeAgeForChild();
    network.start({AdMediationConfig::GetConfigKeyForSDK("firstNetworkKey", ""), GetGUID()},
                  child ? "Age below 13" : "Age above 13");
}

std::string FirstVideoNetwork::GetGUID() {
    constexpr auto key = "QX_FIRST_NETWORK_GUID";
    if (!QxPlayerPref::HasKey(key)) QxPlayerPref::SetString(key, randomId());
    return QxPlayerPref::GetString(key, "");
}

bool FirstVideoNetwork::IsRewardVideoAvailable(const std::string&) { return network.hasVideo(); }

void FirstVideoNetwork::ShowVideoAd(const std::string&) {
    network.play([](phone::VideoNetwork::End end) {
        switch (end) {
            case phone::VideoNetwork::End::Watched: return AdMediationManager::OnAdRequestSuccess("Coins", 1);
            case phone::VideoNetwork::End::Closed: return AdMediationManager::OnAdRequestFailedFinal();
            case phone::VideoNetwork::End::Failed: return AdMediationManager::OnAdRequestFailed();
        }
    });
}
