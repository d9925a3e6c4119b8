#include "ads/AdMonetizationVariables.h"

#include "ui/AudioManager.h"

using namespace QxPlugins::AdMediation;

bool AdMonetizationVariables::IsVideoAvailable(const std::string& placement) {
    return AdMediationManager::IsVideoAdAvailable(placement);
}

void AdMonetizationVariables::ShowVideoAd(const std::string& placement, const OnAdRequestResult& callback) {
    AudioManager::instance->PauseMusic();
    AdMediationManager::ShowVideoAd(placement, callback);
}
