#include "ads/AdMediationConfig.h"

#include "core/letters.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxCountryUtil.h"

#include <algorithm>

namespace QxPlugins::AdMediation {

namespace {

bool holds(const Names& names, const std::string& name) { return std::ranges::find(names, name) != names.end(); }

const Names* find(const Lists& lists, const std::string& name) {
    const auto found = lists.find(name);
    return found == lists.end() ? nullptr : &found->second;
}

auto dayOf(DateTime time) { return std::chrono::floor<std::chrono::days>(time); }

}   // namespace

std::string playerCountry() {
    const std::string tried = GameBalancingPlugin::GetVariableValue("QX_AD_COUNTRY_TEMP");
    return tried.empty() ? QxCountryUtil::GetCountry() : tried;
}

// --- Places ---

void CountryCounts::readFrom(const DataIn& in) {
    if (!in.isRecord()) return in.misfit("a record");
    clear();
    for (std::size_t i = 0; i < in.size(); ++i) in.item(i).read((*this)[inSmallLetters(std::string(in.key(i)))]);
}

std::string QxAdPlacement::GetPlacementKeyForSDK(const std::string& network, const std::string& placementName) const {
    for (const std::string& name : {network, inCapitals(network)})
        if (const auto key = sdkPlacementKeys.find(name); key != sdkPlacementKeys.end()) return key->second;
    return placementName;
}

static std::string countKey(const QxAdPlacement& place) { return "QX_AD_FREQUENCY_COUNT_FOR_DAYS_" + place.name; }
static std::string dateKey(const QxAdPlacement& place) { return "QX_AD_FREQUENCY_COUNT_DATE_" + place.name; }

static bool countedToday(const QxAdPlacement& place) {
    return dayOf(Util::GetDateFromMillis(QxPlayerPref::GetString(dateKey(place), ""))) == dayOf(Util::Now());
}

int QxAdPlacement::GetFrequencyValueForDays() const { return QxPlayerPref::GetInt(countKey(*this), 0); }

void QxAdPlacement::SetFrequencyValueForDays() const {
    const int before = countedToday(*this) ? GetFrequencyValueForDays() : 0;
    if (before == 0) QxPlayerPref::SetString(dateKey(*this), std::to_string(Util::GetMilliSeconds(Util::Now())));
    QxPlayerPref::SetInt(countKey(*this), before + 1);
}

bool QxAdPlacement::IsAdFrequencyReached(const std::string& userCountry) const {
    auto cap = frequencyPerDay.find(inSmallLetters(userCountry));
    if (cap == frequencyPerDay.end()) cap = frequencyPerDay.find("others");
    if (cap == frequencyPerDay.end() || cap->second <= 0) return false;
    return countedToday(*this) && GetFrequencyValueForDays() >= cap->second;
}

// --- Countries in tiers ---

template<class T>
static T GetValueFromDictByTier(const std::map<std::string, T>& values, TierWiseAdMonetizationConfig::Tier tier) {
    auto value = values.find(std::string(nameOf(tier)));
    if (value == values.end()) value = values.find("OTHERS");
    return value == values.end() ? T{} : value->second;
}

TierWiseAdMonetizationConfig::Tier TierWiseAdMonetizationConfig::GetUserTierBasedOnCountry(AdType adType) const {
    const std::string country = inSmallLetters(playerCountry());
    const auto isHere = [&](const std::string& one) { return inSmallLetters(one) == country; };
    const Lists& tiers =
        adType == AdType::AD_INTERSTITIAL ? countriesTierForInterstitialAds : countriesTierForRewardedAds;
    for (const auto& [name, countries] : tiers)
        if (const auto tier = EnumUtils::ParseEnum<Tier>(name); tier && std::ranges::any_of(countries, isHere))
            if (*tier != Tier::OTHERS) return *tier;
    return Tier::OTHERS;
}

bool TierWiseAdMonetizationConfig::IsTierConditionsSatisfied(int spendAmount, AdType adType, int userXP) const {
    const Tier tier = GetUserTierBasedOnCountry(adType);
    return IsMinDaysExpiredToShowAds(tier, adType) && CanShowAdToPaidUsers(adType, tier, spendAmount) &&
           IsMinXPLevelExpiredToShowAds(tier, adType, userXP);
}

bool TierWiseAdMonetizationConfig::IsMinDaysExpiredToShowAds(Tier tier, AdType adType) const {
    const std::int64_t now = Util::GetMilliSeconds(Util::Now());
    const std::string first = QxPlayerPref::GetString("Qx_Ad_First_Launch_Date", "");
    const double days = std::max(0., double(now - parseNumber<std::int64_t>(first).value_or(now)) / 8.64e7);
    return days >=
           GetValueFromDictByTier(
               adType == AdType::AD_INTERSTITIAL ? minDaysToShowInterstitialAds : minDaysToShowRewardedAds, tier);
}

// Who has spent more than the range isn't bothered at all; who lies in it, with videos alone.
bool TierWiseAdMonetizationConfig::CanShowAdToPaidUsers(AdType adType, Tier tier, int spendAmount) const {
    const Counts range = GetValueFromDictByTier(paidUserRangeToShowAds, tier);
    const auto min = range.find("min"), max = range.find("max");
    if (min == range.end() || max == range.end()) return true;
    if (spendAmount >= min->second && spendAmount <= max->second) return adType == AdType::AD_REWARD_VIDEO;
    return spendAmount < max->second;
}

bool TierWiseAdMonetizationConfig::IsMinXPLevelExpiredToShowAds(Tier tier, AdType adType, int userXP) const {
    return userXP >=
           GetValueFromDictByTier(
               adType == AdType::AD_INTERSTITIAL ? minUserXPToShowInterstitialAds : minUserXPToShowRewardedAds, tier);
}

// --- The file ---

const AdMediationConfig* AdMediationConfig::Instance() { return instance.get(); }

void AdMediationConfig::Initialize(const std::string& configFileData) {
    instance = nullptr;
    auto config = QxJsonHelper::Deserialize<AdMediationConfig>(configFileData, fileName);
    if (!config) return;
    for (Names* names :
         {&config->enabledAdSdk, &config->defaultSdkOrderForVideoRewardAds, &config->defaultSdkOrderForInterstitialAds})
        std::ranges::transform(*names, names->begin(), inCapitals);
    if (config->safeAgeForChildren <= 0) config->safeAgeForChildren = 13;
    for (QxAdPlacement& place : config->placements)
        if (place.sdkOrder.empty()) place.sdkOrder = config->defaultSdkOrderForVideoRewardAds;
    instance = std::make_shared<const AdMediationConfig>(std::move(*config));
}

// The shipped file helps out where a server's copy has no such key. The keys themselves stay out of the log.
std::string AdMediationConfig::GetConfigKeyForSDK(const std::string& key, const std::string& defaultValue) {
    if (!instance) return defaultValue;
    if (const auto value = instance->sdkKeys.find(key); value != instance->sdkKeys.end()) return value->second;
    const auto shipped =
        QxJsonHelper::Deserialize<AdMediationConfig>(GameBalancingPlugin::GetDefaultFileData(fileName), fileName);
    if (!shipped) return defaultValue;
    const auto value = shipped->sdkKeys.find(key);
    return value == shipped->sdkKeys.end() ? defaultValue : value->second;
}

const QxAdPlacement* AdMediationConfig::GetPlacementInfo(const std::string& placement) const {
    const auto place = std::ranges::find(placements, inSmallLetters(placement),
                                         [](const QxAdPlacement& one) { return inSmallLetters(one.name); });
    return place == placements.end() ? nullptr : &*place;
}

bool AdMediationConfig::IsSDKNotEnabledForChildren(AdSdk adSdk, float currentAge) const {
    return currentAge >= 0 && currentAge < float(safeAgeForChildren) &&
           holds(sdkNotAllowedForChildrenList, inSmallLetters(std::string(nameOf(adSdk))));
}

bool AdMediationConfig::IsSDKEnabledForCountry(AdSdk adSdk) const {
    const std::string country = QxCountryUtil::GetCountryCode(), network(nameOf(adSdk));
    if (country.empty()) return false;
    const Names* only = find(enableAdSdkForCountry, network);
    if (only && !only->empty()) return holds(*only, country);
    const Names* never = find(disableAdSdkForCountry, network);
    return !never || !holds(*never, country);
}

}   // namespace QxPlugins::AdMediation
