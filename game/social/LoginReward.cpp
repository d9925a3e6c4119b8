#include "social/LoginReward.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "social/FacebookSDKManager.h"
#include "ui/GUIManager.h"

static Saved<bool> claimed{"FbClaim"};

// Other prices may come while he logs in: he gets what he has read.
LoginReward::Gift LoginReward::gift() {
    if (!promised || !FacebookSDKManager::IsSessionValid()) promised = PricingPlugin::GetItem("FB_REWARD");
    return promised;
}

bool LoginReward::IsFBClaimed() { return claimed; }

void LoginReward::claim() {
    if (claimed) return;
    const Gift item = gift();
    const auto rockets = parseNumber<std::int32_t>(item ? item->Extra_1() : "");
    if (!rockets) return logNote("The price table has no gift for the log-in");   // it may have one another time
    const int tokens = item->GetPrice_Int(CurrencyPricingTool::Gems);
    const int coins = item->GetPrice_Int(CurrencyPricingTool::Coins);
    DataManager& data = *DataManager::instance;
    data.UpdateReviveCount(tokens, "IAP_FB");
    data.adjustTotalCoins(coins, "IAP_FB");
    data.UpdateHeadStartCount(*rockets);
    claimed = true;
    data.Save();
    GUIManager::instance->message("FacebookRewardsClaimed");
    QxAnalyticsManager::SendEvent_RevoruMarvek("Shop", "FacebookClaim", Flow::Source, coins, Money::Coins,
                                               data.GetTotalCoins());
    QxAnalyticsManager::SendEvent_RevoruMarvek("Shop", "FacebookClaim", Flow::Source, tokens, Money::Tokens,
                                               data.GetReviveCount());
}
