#include "ads/AdMediationManager.h"

#include "ads/QxIronSourceManager.h"
#include "ads/QxPokktManager.h"
#include "core/letters.h"
#include "plugins/core/EnumUtils.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxCountryUtil.h"

#include <algorithm>

namespace QxPlugins::AdMediation {

namespace {

// One wish on its way from network to network.
struct QxAdRequest {
    AdRequestInfo info;
    QxAdPlacement place;
    OnAdRequestResult callback;
    std::size_t next = 0;   // in the order of the place
};

// What lasts from wish to wish.
class QxAdMediationManager : public Referable {
public:
    static QxAdMediationManager& Instance();   // the first call begins the session

    void InitializeAdSdks();
    QxAdSDK* network(AdSdk name);   // none when it may not run for this player
    std::shared_ptr<QxAdRequest> currentAdRequest;
    std::map<AdSdk, std::shared_ptr<QxAdSDK>> adSdkDict;

private:
    void OnGameBalancingFileDownloadComplete(const std::string& name);
    STATIC(std::shared_ptr<QxAdMediationManager>, instance);
};

template<class... Values> void log(const std::string& msg, const Values&... values) {
    QxPluginsLogs::Log("QxAdMediation->" + msg, values...);
}

std::string now() { return std::to_string(Util::GetMilliSeconds(Util::Now())); }

bool holds(const Names& names, const std::string& name) { return std::ranges::find(names, name) != names.end(); }

void beginSession() {
    QxPlayerPref::SetString("qx_ad_monetization_session_start_time", now());
    QxPlayerPref::SetInt("qx_ad_monetization_user_session_count",
                         QxPlayerPref::GetInt("qx_ad_monetization_user_session_count", 0) + 1);
    if (QxPlayerPref::GetString("Qx_Ad_First_Launch_Date", "").empty())
        QxPlayerPref::SetString("Qx_Ad_First_Launch_Date", now());
}

QxAdMediationManager& QxAdMediationManager::Instance() {
    if (!instance) {
        instance = std::make_shared<QxAdMediationManager>();
        beginSession();
        GameBalancingPlugin::OnFileDownloadComplete.add(instance.get(),
                                                        &QxAdMediationManager::OnGameBalancingFileDownloadComplete);
    }
    return *instance;
}

void QxAdMediationManager::OnGameBalancingFileDownloadComplete(const std::string& name) {
    if (name == AdMediationConfig::fileName) InitializeAdSdks();
}

// Networks that a new file refuses stay; each wish asks whether they may be used.
void QxAdMediationManager::InitializeAdSdks() {
    const std::string text = PluginsManager::GetFileData(AdMediationConfig::fileName);
    if (text.empty()) return log("there is no {0}", AdMediationConfig::fileName);
    AdMediationConfig::Initialize(text);
    for (const AdSdk name : {AdSdk::IRONSOURCE, AdSdk::POKKT}) network(name);
}

// It starts as soon as it may: a server may tell the player's country late.
QxAdSDK* QxAdMediationManager::network(AdSdk name) {
    if (!AdMediationManager::IsSDkEnabled(name, AdMediationManager::GetCurrentAgeFromPref())) return nullptr;
    std::shared_ptr<QxAdSDK>& sdk = adSdkDict[name];
    if (!sdk && name == AdSdk::IRONSOURCE) sdk = std::make_shared<QxIronSourceManager>();
    if (!sdk && name == AdSdk::POKKT) sdk = std::make_shared<QxPokktManager>();
    return sdk.get();
}

// A place that the file doesn't list has no limits, and asks in the usual order.
QxAdPlacement placeNamed(const std::string& name) {
    const AdMediationConfig& config = *AdMediationConfig::Instance();
    if (const QxAdPlacement* place = config.GetPlacementInfo(name)) return *place;
    QxAdPlacement place;
    place.name = name, place.sdkOrder = config.defaultSdkOrderForVideoRewardAds;
    return place;
}

bool mayBeOffered(const QxAdPlacement& place, int spendAmount, int userXP) {
    const TierWiseAdMonetizationConfig& tiers = AdMediationConfig::Instance()->tierWiseAdMonetizationConfig;
    return tiers.IsTierConditionsSatisfied(spendAmount, AdType::AD_REWARD_VIDEO, userXP) &&
           !place.IsAdFrequencyReached(playerCountry());
}

AdSdk sdkNamed(const std::string& name) { return EnumUtils::ParseEnum<AdSdk>(inCapitals(name)).value_or(AdSdk::NONE); }

QxAdSDK* networkNamed(const std::string& name) { return QxAdMediationManager::Instance().network(sdkNamed(name)); }

std::shared_ptr<QxAdRequest>& current() { return QxAdMediationManager::Instance().currentAdRequest; }

// The wish is over before its callback runs, so that this may make the next one.
void finish() {
    const auto request = std::exchange(current(), nullptr);
    if (request && request->callback) request->callback(request->info);
}

void askNextNetwork() {
    const auto request = current();
    while (request->next < request->place.sdkOrder.size()) {
        const std::string& name = request->place.sdkOrder[request->next++];
        request->info.requestedSdk = sdkNamed(name);
        QxAdSDK* network = networkNamed(name);
        if (!network) continue;
        QxPlayerPref::SetString("qx_ad_monetization_last_rewarded_shown_time", now());
        return network->ShowVideoAd(request->place.GetPlacementKeyForSDK(name, request->info.placementKey));
    }
    AdMediationManager::OnAdRequestFailedFinal();
}

}   // namespace

void AdMediationManager::InitializeAdMediation(float age) {
    QxPlayerPref::SetFloat("QX_AD_MEDIATION_CURRENT_AGE", age);
    QxAdMediationManager::Instance().InitializeAdSdks();
}

float AdMediationManager::GetCurrentAgeFromPref() { return QxPlayerPref::GetFloat("QX_AD_MEDIATION_CURRENT_AGE", 0); }

QxAdSDK* AdMediationManager::GetSdkInstance(AdSdk network) {
    const auto& networks = QxAdMediationManager::Instance().adSdkDict;
    const auto found = networks.find(network);
    return found == networks.end() ? nullptr : found->second.get();
}

// A country that is on both lists is served; switching off all countries goes before either.
bool AdMediationManager::IsSDkEnabled(AdSdk network, float currentAge) {
    const AdMediationConfig* config = AdMediationConfig::Instance();
    if (!config || !holds(config->enabledAdSdk, std::string(nameOf(network)))) return false;
    if (config->IsSDKNotEnabledForChildren(network, currentAge) || !config->IsSDKEnabledForCountry(network))
        return false;
    if (config->shouldDisableAdSdksForAllCountries) return false;
    const std::string country = QxCountryUtil::GetCountryCode();
    return holds(config->enabledCountryList, country) || !holds(config->disabledCountryList, country);
}

bool AdMediationManager::IsVideoAdAvailable(const std::string& placement, int spendAmount, int userXP) {
    if (placement.empty() || !AdMediationConfig::Instance()) return false;
    const QxAdPlacement place = placeNamed(placement);
    return mayBeOffered(place, spendAmount, userXP) && std::ranges::any_of(place.sdkOrder, [&](const auto& name) {
               QxAdSDK* network = networkNamed(name);
               return network && network->IsRewardVideoAvailable(place.GetPlacementKeyForSDK(name, placement));
           });
}

void AdMediationManager::ShowVideoAd(const std::string& placement, const OnAdRequestResult& callback) {
    const auto request = std::make_shared<QxAdRequest>();
    request->info.placementKey = placement, request->callback = callback;
    current() = request;
    if (placement.empty() || !AdMediationConfig::Instance()) return OnAdRequestFailedFinal();
    request->place = placeNamed(placement);
    mayBeOffered(request->place, 0, 0) ? askNextNetwork() : OnAdRequestFailedFinal();
}

void AdMediationManager::PreloadVideoAd(const std::string& placement) {
    if (placement.empty() || !AdMediationConfig::Instance()) return;
    const QxAdPlacement place = placeNamed(placement);
    if (!mayBeOffered(place, 0, 0)) return;
    for (const std::string& name : place.sdkOrder)
        if (QxAdSDK* network = networkNamed(name))
            return network->PreloadVideoAd(place.GetPlacementKeyForSDK(name, placement));
}

void AdMediationManager::OnAdRequestSuccess(const std::string& currency, int quantity) {
    const auto request = current();
    if (!request) return log("a video was paid for that nobody waits for");
    request->info.currency = currency, request->info.quantity = quantity;
    request->info.isRequestSuccessfull = request->info.shouldReleaseReward = true;
    request->place.SetFrequencyValueForDays();
    finish();
}

void AdMediationManager::OnAdRequestFailed() {
    if (current()) askNextNetwork();
}

void AdMediationManager::OnAdRequestFailedFinal() {
    if (!current()) return;
    current()->info.isRequestFailed = true;
    finish();
}

}   // namespace QxPlugins::AdMediation
