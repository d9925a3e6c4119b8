#include "ads/VideoOffer.h"

#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"

bool hasVideo(const std::string& placement) {
    return app().online && AdMonetizationVariables::IsVideoAvailable(placement);
}

bool offerVideo(const std::string& placement, int left, std::function<void(bool earned)> then) {
    if (left <= 0 || !hasVideo(placement)) {
        GUIManager::instance->message(app().online ? "NoVideoAvail" : "No_Network_Connection");
        return false;
    }
    FirebaseAnalyticsManager::SendAnalyticsEvent_Watch_Ad("Rewarded", placement);
    AdMonetizationVariables::ShowVideoAd(placement, [placement, then](const AdRequestInfo& info) {
        GameManager::instance->OnIronSourceVideoGratified(placement, info.earned());
        if (then) then(info.earned());
    });
    return true;
}

VideoReward resultReward() {
    const auto item = GameManager::instance->virtualItems.GetItem("RESULT_AD_REWARD");
    if (!item) return {};
    const bool tokens = item->Price1() >= 1;
    return {tokens ? item->Price1() : item->Price2(), tokens};
}
