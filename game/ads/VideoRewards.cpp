#include "ads/VideoRewards.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/FreePowerUpPopUp.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "base/SavedMoment.h"
#include "hud/EndGamePanel.h"
#include "phone/DeviceClock.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "rewards/FreeCoinsMenuManager.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(VideoRewards);

using Ads = AdMonetizationVariables;
using eRewardType = PowerUpDataManager::eRewardType;

namespace {

constexpr const char* counted[] = {Ads::RETRY,
                                   Ads::COIN_MULTIPLIER,
                                   Ads::BOOST,
                                   Ads::FREE_COINS,
                                   Ads::DAILY_CHALLENGE_REWARD_DOUBLE,
                                   Ads::SAFE_BOX_REWARD_DOUBLE,
                                   Ads::FREE_TOKENS_STORE,
                                   Ads::SPEED_UP_MYSTERYBOX};

bool isCounted(const std::string& placement) { return std::ranges::find(counted, placement) != std::end(counted); }

Saved<int> leftToday(const std::string& placement) { return Saved<int>{placement + "_count"}; }
int limitOf(const std::string& placement) { return std::max(Globals::RemoteNumber(placement + "_cap", 10), 0); }

// A new limit holds from now on.
void readLimit(const std::string& placement) {
    const int last = Saved<int>{placement + "_cap", -1};
    if (const int limit = limitOf(placement); limit != last) leftToday(placement) = limit;
}

void report(const std::string& placement, const std::string& what = "", int coins = 0) {
    const std::string level = std::to_string(DataManager::instance->GetProgressionLevel() + 1);
    if (coins == 0)
        return QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", level, {"Rewarded_Video_Ads", placement, what});
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", level, Flow::Source, coins, Money::Coins,
                                               DataManager::instance->GetTotalCoins(),
                                               {"Rewarded_Video_Ads", placement});
}

void revive() {
    GameManager& game = *GameManager::instance;
    if (!game.isReviveActive) return;   // the run is booked already
    game.guiManager->ToggleRevivePanel(false);
    game.ActivateRevive(true);
    ++game.Revive_Used;
    report(Ads::RETRY);
}

void doubleCoinsOfRun() {
    DataManager& data = *DataManager::instance;
    const int won = data.levelCoins << EndGamePanel::FreeCoinCount;   // missions go on counting what he rode for
    data.adjustTotalCoins(won, "ResultScreen_DoubleIt");
    data.UpdateReviveCount(data.levelPremiumCoins, "RewardScreen_DoubleIt");
    data.levelPremiumCoins *= 2;
    EndGamePanel::instance->showDoubledReward();
    report(Ads::COIN_MULTIPLIER, "", 2 * won);
}

// Coins or hearts, as the button has promised.
void payMoney(const std::string& placement) {
    const VideoMoney money = videoMoney(placement);
    if (money.tokens)
        DataManager::instance->UpdateReviveCount(money.amount, money.reportedAs);
    else
        DataManager::instance->adjustTotalCoins(money.amount, money.reportedAs);
    Globals::Toast(money.tokens ? "Toast_Tokens" : "Toast_Coins", std::to_string(money.amount));
}

void payFreeCoins() {
    const Reward reward = FreeCoinsMenuManager::instance->CurrentReward();
    FreeCoinsMenuManager::instance->GiveFreeCoinsReward();
    if (reward.type == eRewardType::COINS) report(Ads::FREE_COINS, "", reward.amount);
}

void pay(const std::string& placement) {
    if (placement == Ads::RETRY) return revive();
    if (placement == Ads::COIN_MULTIPLIER) return doubleCoinsOfRun();
    if (placement == Ads::BOOST) {
        report(placement, std::string(nameOf(FreePowerUpPopUp::m_PowerUp)));
        return FreePowerUpPopUp::grant();
    }
    if (placement == Ads::FREE_SPIN) return report(placement);
    if (placement == Ads::FREE_COINS) return payFreeCoins();
    if (videoMoney(placement).amount > 0) payMoney(placement);
}

}   // namespace

void VideoRewards::onCreate() {
    instance = this;
    for (const char* placement : counted) readLimit(placement);
    CapsControl();
}

int VideoRewards::left(const std::string& placement) { return isCounted(placement) ? leftToday(placement).get() : 1; }

// By the phone's own count of time: setting its clock brings no videos.
void VideoRewards::CapsControl() {
    SavedMoment last("LastPlayedStamp");
    const auto day = [](std::int64_t time) { return (time + localOffsetMinutes() * 60000ll) / 86400000; };
    const std::int64_t now = deviceMilliseconds();
    if (day(last.get()) == day(now)) return;
    last.set(now, true);
    for (const char* placement : counted) leftToday(placement) = limitOf(placement);
}

void VideoRewards::OnIronSourceVideoGratified(const std::string& placement, bool success) {
    AudioManager::instance->ResumeMusic();
    if (!success) return;
    if (isCounted(placement)) leftToday(placement) -= 1;
    pay(placement);
    DataManager::instance->Save();
}

void VideoRewards::ReleaseReward(eRewardType rewardType, int value) {
    if (const auto stock = good(rewardType).stock) DataManager::instance.get()->*stock += value;
}
