#include "ads/QxPokktManager.h"

#include "plugins/core/QxPluginsLogs.h"

using namespace QxPlugins::AdMediation;

QxPokktManager::QxPokktManager() {
    network.start({AdMediationConfig::GetConfigKeyForSDK("pokktAndroidKey", ""),
                   AdMediationConfig::GetConfigKeyForSDK("pokktSecurityAndroidKey", "")},
                  "age " + std::to_string(int(AdMediationManager::GetCurrentAgeFromPref())));
}

bool QxPokktManager::IsRewardVideoAvailable(const std::string& placement) {
    if (!adCachedStatusDict.contains(placement)) PreloadVideoAd(placement);
    return adCachedStatusDict.contains(placement);
}

void QxPokktManager::PreloadVideoAd(const std::string& placement) {
    if (adCachedStatusDict.contains(placement) || !adCacheProgressDict.insert(placement).second) return;
    QxPluginsLogs::Log("QxPokktManager->PreloadAd->>Preloading for placement: {0}", placement);
    network.load([this, placement](bool loaded) {
        adCacheProgressDict.erase(placement);
        if (loaded) adCachedStatusDict.insert(placement);
    });
}

void QxPokktManager::ShowVideoAd(const std::string& placement) {
    if (!IsRewardVideoAvailable(placement)) {
        QxPluginsLogs::Log("QxPokktManager->>ShowVideoAd->>No Video Ad Available to display");
        return AdMediationManager::OnAdRequestFailed();
    }
    QxPluginsLogs::Log("QxPokktManager->>ShowVideoAd->>Placement: {0}", placement);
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
