// Asks one advertising network after the other for a video, until one has shown it.
//
//     AdMediationManager::ShowVideoAd("Free_Spin", [](const AdRequestInfo& info) { if (info.earned()) ... });
//
// Networks are QxAdSDKs. The one that shows the video reports once how it went.
#pragma once

#include "ads/AdMediationConfig.h"

#include <functional>

namespace QxPlugins::AdMediation {

enum class RequestType { NONE, AD_PRELOAD, AD_SHOW };

// A wish for a video, and what became of it.
struct AdRequestInfo {
    std::string placementKey;
    AdType adTypeEnum = AdType::AD_REWARD_VIDEO;
    RequestType adRequestType = RequestType::AD_SHOW;
    AdSdk requestedSdk = AdSdk::NONE;   // the last that was asked
    bool isRequestSuccessfull = false;
    bool isRequestFailed = false;
    bool shouldReleaseReward = false;
    std::string currency;   // what the network says that it is worth
    int quantity = 0;

    bool earned() const { return isRequestSuccessfull && shouldReleaseReward; }
};
using OnAdRequestResult = std::function<void(const AdRequestInfo&)>;

// An advertising network. `placement` is its own name for the place.
class QxAdSDK {
public:
    virtual ~QxAdSDK() = default;
    virtual bool IsRewardVideoAvailable(const std::string& placement) = 0;
    virtual void PreloadVideoAd(const std::string& placement) = 0;
    virtual void ShowVideoAd(const std::string& placement) = 0;
};

struct AdMediationManager {
    // At the start, again with each new answer about the player's age, and when a server has sent a new file.
    static void InitializeAdMediation(float age);
    static float GetCurrentAgeFromPref();   // -1: nobody knows
    static bool IsSDkEnabled(AdSdk network, float currentAge);
    static QxAdSDK* GetSdkInstance(AdSdk network);   // none when it was never allowed to start

    static bool IsVideoAdAvailable(const std::string& placement, int spendAmount = 0, int userXP = 0);

    // The callback comes once, and may come before this returns. A wish that is still open when the next one is made
    // is forgotten.
    static void ShowVideoAd(const std::string& placement, const OnAdRequestResult& callback);
    static void PreloadVideoAd(const std::string& placement);

    // Said by the network that was asked.
    static void OnAdRequestSuccess(const std::string& currency, int quantity);
    static void OnAdRequestFailed();        // it has none after all: the next one is asked
    static void OnAdRequestFailedFinal();   // the player has closed the video: nobody else is asked
};

}   // namespace QxPlugins::AdMediation
