#include "ads/SecondVideoNetwork.h"

using namespace QxPlugins::AdMediation;

SecondVideoNetwork::SecondVideoNetwork() {
    network.start({AdMediationConfig::GetConfigKeyForSDK("secondNetworkKey", ""),
                   AdMediationConfig::GetConfigKeyForSDK("secondNetworkSecurityKey", "")},
                  "age " + std::to_string(int(AdMediationManager::GetCurrentAgeFromPref())));
}

bool SecondVideoNetwork::IsRewardVideoAvailable(const std::string& placement) {
    if (!adCachedStatusDict.contains(placement)) PreloadVideoAd(placement);
    return adCachedStatusDict.contains(placement);
}

void SecondVideoNetwork::PreloadVideoAd(const std::string& placement) {
    if (adCachedStatusDict.contains(placement) || !adCacheProgressDict.insert(placement).second) return;
    network.load([this, placement](bool loaded) {
        adCacheProgressDict.erase(placement);
        if (loaded) adCachedStatusDict.insert(placement);
    });
}

void SecondVideoNetwork::ShowVideoAd(const std::string& placement) {
    if (!IsRewardVideoAvailable(placement)) return AdMediationManager::OnAdRequestFailed();
    adCachedStatusDict.erase(placement);
    network.play([this, placement](phone::VideoNetwork::End end) {
        PreloadVideoAd(placement);
        switch (end) {
            case phone::VideoNetwork::End::Watched: return AdMediationManager::OnAdRequestSuccess("Gold", 1);
            case phone::VideoNetwork::End::Closed: return AdMediationManager::OnAdRequestFailedFinal();
            case phone::VideoNetwork::End::Failed: return AdMediationManager::OnAdRequestFailed();
        }
    });
}
