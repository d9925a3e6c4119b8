#include "ui/VideoOffer.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/VideoRewards.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "plugins/online/PricingPlugin.h"
#include "ui/GUIManager.h"

#include <algorithm>

using Ads = AdMonetizationVariables;

bool hasVideo(const std::string& placement) {
    return app().online && VideoRewards::left(placement) > 0 && Ads::IsVideoAvailable(placement);
}

bool offerVideo(const std::string& placement, std::function<void(bool earned)> then) {
    if (!hasVideo(placement)) {
        GUIManager::instance->message(app().online ? "NoVideoAvail" : "No_Network_Connection");
        return false;
    }
    FirebaseAnalyticsManager::SendAnalyticsEvent_Watch_Ad("Rewarded", placement);
    Ads::ShowVideoAd(placement, [placement, then](const AdRequestInfo& info) {
        VideoRewards::instance->OnVideoGratified(placement, info.earned());
        if (then) then(info.earned());
    });
    return true;
}

// From the price table, but for the hearts of the store.
VideoMoney videoMoney(const std::string& placement) {
    if (placement == Ads::FREE_TOKENS_STORE)
        return {std::max(Globals::RemoteNumber("Free_Tokens", 2), 0), true, "Shop_FreeTokens"};
    struct Row {
        const char *placement, *item, *coins, *tokens;
    };
    static constexpr Row rows[] = {
        {Ads::RESULT_SCREEN_REWARD_BANNER, "RESULT_AD_REWARD", "ResultScreen_FreeCoins", "ResultScreen_FreeTokens"},
        {Ads::POPUP_COINS, "AD_OF_COINS", " ", ""},
        {Ads::POPUP_GEMS, "AD_OF_GEMS", "", "FB_Login"},
    };
    const auto row = std::ranges::find(rows, placement, &Row::placement);
    const auto item = row == std::end(rows) ? nullptr : PricingPlugin::GetItem(row->item);
    if (!item) return {};
    const int tokens = int(item->GetPrice("Gems"));
    return tokens > 0 ? VideoMoney{tokens, true, row->tokens}
                      : VideoMoney{int(item->GetPrice("Coins")), false, row->coins};
}
