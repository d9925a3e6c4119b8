#include "ui/VideoOffer.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/VideoRewards.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "plugins/online/PricingPlugin.h"
#include "plugins/online/PricingTool.h"
#include "ui/GUIManager.h"
#include "ui/TooEarly.h"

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
    TooEarly::guard();   // the clock stands still meanwhile: whoever closes the video twice means nothing behind it
    Ads::ShowVideoAd(placement, [placement, promised = videoMoney(placement), then](const AdRequestInfo& info) {
        VideoRewards::instance->OnIronSourceVideoGratified(placement, info.earned(), promised);
        if (then) then(info.earned());
    });
    return true;
}

// The newer price table may lack what only videos pay: then the older one says it.
static std::shared_ptr<const PricingItem> priced(const std::string& name) {
    if (const auto item = PricingPlugin::GetItem(name)) return item;
    const auto older = QxPlugins::Pricing::Deprecated::ItemCollection().GetItem(name);
    return older ? std::make_shared<const PricingItem>(older->toPricingItem()) : nullptr;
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
    const auto item = row == std::end(rows) ? nullptr : priced(row->item);
    const bool isOn = item && (item->IsOnSale() || placement == Ads::RESULT_SCREEN_REWARD_BANNER);
    if (!isOn) return {};
    const int tokens = int(item->GetPrice("Gems"));
    return tokens > 0 ? VideoMoney{tokens, true, row->tokens}
                      : VideoMoney{std::max(int(item->GetPrice("Coins")), 0), false, row->coins};
}
