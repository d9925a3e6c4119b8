// Which networks may show videos, to whom, in which order and how often: a file that servers may replace.
#pragma once

#include "engine.h"

#include <map>
#include <memory>

using namespace engine;

namespace QxPlugins::AdMediation {

enum class AdSdk { NONE, FYBER, IRONSOURCE, UPSIGHT, GREEDYGAME, QUENTA, POKKT };
enum class AdType { NONE, AD_REWARD_VIDEO, AD_INTERSTITIAL, AD_OFFERWALL };

using Names = std::vector<std::string>;
using Counts = std::map<std::string, int>;
using Texts = std::map<std::string, std::string>;
using Lists = std::map<std::string, Names>;

// By country, whose letters may be small or large: of two spellings the later one counts.
struct CountryCounts : Counts {
    void readFrom(const DataIn& in);
    void writeTo(DataOut& out) const { writeValue<Counts>(*this, out); }
};

// A place in the game where a video is offered.
struct QxAdPlacement {
    FIELD(std::string, name);
    FIELD(std::string, rewardCurrency);
    FIELD(int, rewardQuantity);
    FIELD(CountryCounts, frequencyPerDay);   // also for "others"; 0: as often as one likes
    FIELD(Names, sdkOrder);
    FIELD(Texts, sdkPlacementKeys);   // what networks call the place

    std::string GetPlacementKeyForSDK(const std::string& network, const std::string& placementName) const;
    bool IsAdFrequencyReached(const std::string& userCountry) const;
    int GetFrequencyValueForDays() const;   // of the last day that had any
    void SetFrequencyValueForDays() const;
};

// How long players of a country ride, and what they spend, before they are offered videos.
struct TierWiseAdMonetizationConfig {
    enum class Tier { TIER_1, TIER_2, TIER_3, TIER_4, TIER_5, TIER_6, TIER_7, TIER_8, TIER_9, TIER_10, OTHERS };
    using Ranges = std::map<std::string, Counts>;

    FIELD(Lists, countriesTierForRewardedAds);
    FIELD(Lists, countriesTierForInterstitialAds);
    FIELD(Counts, minDaysToShowInterstitialAds);
    FIELD(Counts, minDaysToShowRewardedAds);
    FIELD(Counts, minUserXPToShowInterstitialAds);
    FIELD(Counts, minUserXPToShowRewardedAds);
    FIELD(Ranges, paidUserRangeToShowAds);   // "min" and "max"

    Tier GetUserTierBasedOnCountry(AdType adType) const;
    bool IsTierConditionsSatisfied(int spendAmount, AdType adType, int userXP) const;
    bool IsMinDaysExpiredToShowAds(Tier tier, AdType adType) const;
    bool CanShowAdToPaidUsers(AdType adType, Tier tier, int spendAmount) const;
    bool IsMinXPLevelExpiredToShowAds(Tier tier, AdType adType, int userXP) const;
};

struct AdMonetizationKeys {
    FIELD(int, interstitialDelayOnConsecutiveLaunch);
    FIELD(int, interstitialDelayInSec);
    FIELD(int, interstitialDelayOnRewardedAdsInSec);
    FIELD(int, interstitialDelayAfterLaunchInSec);
};

struct AdMediationConfig {
    static constexpr const char* fileName = "qx_ad_mediation_config.txt";

    FIELD(bool, shouldDisableAdSdksForAllCountries);
    FIELD(int, safeAgeForChildren) = 13;
    FIELD(Names, sdkNotAllowedForChildrenList);   // in small letters
    FIELD(Names, enabledCountryList);             // these count for more than the disabled ones
    FIELD(Names, disabledCountryList);
    FIELD(Names, enabledAdSdk);
    FIELD(Names, defaultSdkOrderForVideoRewardAds);
    FIELD(Names, defaultSdkOrderForInterstitialAds);
    FIELD(Texts, sdkKeys);   // with which networks are started
    FIELD(AdMonetizationKeys, adMonetizationKeys);
    FIELD(Lists, enableAdSdkForCountry);
    FIELD(Lists, disableAdSdkForCountry);
    FIELD(std::vector<QxAdPlacement>, placements);
    FIELD(TierWiseAdMonetizationConfig, tierWiseAdMonetizationConfig);

    static const AdMediationConfig* Instance();                  // none until a good file was read
    static void Initialize(const std::string& configFileData);   // one that can't be read switches all videos off
    static std::string GetConfigKeyForSDK(const std::string& key, const std::string& defaultValue);

    int GetSafeAgeForChild() const { return safeAgeForChildren; }
    const QxAdPlacement* GetPlacementInfo(const std::string& placement) const;
    bool IsSDKNotEnabledForChildren(AdSdk adSdk, float currentAge) const;
    bool IsSDKEnabledForCountry(AdSdk adSdk) const;

private:
    STATIC(std::shared_ptr<const AdMediationConfig>, instance);
};

std::string playerCountry();   // "INDIA"; a remote value may try another one

}   // namespace QxPlugins::AdMediation
