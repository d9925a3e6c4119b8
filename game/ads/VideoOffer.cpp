#include "ads/VideoOffer.h"

#include "ads/AdMonetizationVariables.h"
#include "plugins/online/PricingPlugin.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "ui/GUIManager.h"

bool offerVideo(const std::string& placement, int left, std::function<void(bool earned)> then) {
    const bool available = left > 0 && AdMonetizationVariables::IsVideoAvailable(placement);
    if (!app().online || !available) {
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
    const auto item = PricingPlugin::GetItem("RESULT_AD_REWARD");
    if (!item) return {};
    const int tokens = item->GetPrice_Int(CurrencyPricingTool::Gems);
    if (tokens > 0) return {tokens, true};
    return {item->GetPrice_Int(CurrencyPricingTool::Coins), false};
}
