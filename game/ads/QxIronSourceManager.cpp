#include "ads/QxIronSourceManager.h"

#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginsLogs.h"

using namespace QxPlugins::AdMediation;

QxIronSourceManager::QxIronSourceManager() {
    QxPluginsLogs::Log("QxIronsource->Ironsource SDK Intitialization Start");
    const int age = int(AdMediationManager::GetCurrentAgeFromPref());
    const bool child = age < AdMediationConfig::Instance()->GetSafeAgeForChild();
    network.start({AdMediationConfig::GetConfigKeyForSDK("ironsourceAndroidKey", ""), GetGUID()},
                  child ? "Age below 13" : "Age above 13");
    QxPluginsLogs::Log("QxIronSourceManager. Ironsource SDK Intitialization End");
}

std::string QxIronSourceManager::GetGUID() {
    constexpr auto key = "QX_IRONSOURCE_GUID";
    if (!QxPlayerPref::HasKey(key)) QxPlayerPref::SetString(key, randomId());
    return QxPlayerPref::GetString(key, "");
}

bool QxIronSourceManager::IsRewardVideoAvailable(const std::string&) { return network.hasVideo(); }

void QxIronSourceManager::ShowVideoAd(const std::string& placement) {
    QxPluginsLogs::Log("QxIronSourceManager.ShowVideoAd()->>Called, Placement: {0}", placement);
    network.play([](phone::VideoNetwork::End end) {
        switch (end) {
            case phone::VideoNetwork::End::Watched: return AdMediationManager::OnAdRequestSuccess("Coins", 1);
            case phone::VideoNetwork::End::Closed: return AdMediationManager::OnAdRequestFailedFinal();
            case phone::VideoNetwork::End::Failed:
                QxPluginsLogs::Log("QxIronSourceManager.ShowVideoAd()->>No Rewarded Ad Available to display");
                return AdMediationManager::OnAdRequestFailed();
        }
    });
}
