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

#include <algorithm>

COMPONENT(VideoRewards);

using Ads = AdMonetizationVariables;
using eRewardType = PowerUpDataManager::eRewardType;

namespace {

std::string level() { return std::to_string(DataManager::instance->GetProgressionLevel() + 1); }

void report(const std::string& placement, const std::string& what = "") {
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", level(), {"Rewarded_Video_Ads", placement, what});
}

void report(const std::string& placement, int coins) {
    if (coins == 0) return report(placement);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", level(), Flow::Source, coins, Money::Coins,
                                               DataManager::instance->GetTotalCoins(),
                                               {"Rewarded_Video_Ads", placement});
}

// --- What they bring ---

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
    const int won = data.levelCoins << EndGamePanel::FreeCoinCount;   // missions go on counting what the ride has brought
    data.adjustTotalCoins(won, "ResultScreen_DoubleIt");
    data.UpdateReviveCount(data.levelPremiumCoins, "RewardScreen_DoubleIt");
    data.levelPremiumCoins *= 2;
    EndGamePanel::instance->showDoubledReward();
    report(Ads::COIN_MULTIPLIER, 2 * won);
}

void startPowerUp() {
    report(Ads::BOOST, std::string(nameOf(FreePowerUpPopUp::m_PowerUp)));
    FreePowerUpPopUp::grant();
}

void payFreeCoins() {
    const Reward reward = FreeCoinsMenuManager::instance->CurrentReward();
    FreeCoinsMenuManager::instance->GiveFreeCoinsReward();
    if (reward.type == eRewardType::COINS) report(Ads::FREE_COINS, reward.amount);
}

// Coins or hearts; at some places neither.
void payMoney(const VideoMoney& money) {
    if (money.amount <= 0) return;
    if (money.tokens)
        DataManager::instance->UpdateReviveCount(money.amount, money.reportedAs);
    else
        DataManager::instance->adjustTotalCoins(money.amount, money.reportedAs);
    Globals::Toast(money.tokens ? "Tokens_Recieved" : "Toast_Coins", std::to_string(money.amount));
}

// --- Where they are offered ---

struct Place {
    const char* name;
    void (*pay)() = nullptr;   // none: money, or what the screen itself gives
    bool isCounted = true;     // only so many a day
};

constexpr Place places[] = {
    {Ads::RETRY, revive},
    {Ads::COIN_MULTIPLIER, doubleCoinsOfRun},
    {Ads::BOOST, startPowerUp},
    {Ads::FREE_COINS, payFreeCoins},
    {Ads::FREE_TOKENS_STORE},
    {Ads::DAILY_CHALLENGE_REWARD_DOUBLE, [] { Globals::Toast("Reward_Doubled"); }},   // RewardPopup gives it
    {Ads::SAFE_BOX_REWARD_DOUBLE, [] { Globals::Toast("Mystery_Box_Doubled"); }},
    {Ads::SPEED_UP_MYSTERYBOX},
    {Ads::FREE_SPIN, [] { report(Ads::FREE_SPIN); }, false},
};

Place placeOf(const std::string& placement) {
    const auto found = std::ranges::find(places, placement, &Place::name);
    return found == std::end(places) ? Place{"", nullptr, false} : *found;
}

Saved<int> leftToday(const std::string& placement) { return Saved<int>{placement + "_count"}; }
int limitOf(const std::string& placement) { return std::max(Globals::RemoteNumber(placement + "_cap", 10), 0); }

// A new limit holds from now on.
void readLimit(const std::string& placement) {
    const int last = Saved<int>{placement + "_cap", -1};
    if (const int limit = limitOf(placement); limit != last) leftToday(placement) = limit;
}

}   // namespace

void VideoRewards::onCreate() {
    instance = this;
    for (const Place& place : places)
        if (place.isCounted) readLimit(place.name);
    CapsControl();
}

int VideoRewards::left(const std::string& placement) {
    return placeOf(placement).isCounted ? leftToday(placement).get() : 1;
}

// By the phone's own count of time: setting its clock brings no videos.
void VideoRewards::CapsControl() {
    SavedMoment last("LastPlayedStamp");
    const auto day = [](std::int64_t time) { return (time + localOffsetMinutes() * 60000ll) / 86400000; };
    const std::int64_t now = deviceMilliseconds();
    if (day(last.get()) == day(now)) return;
    last.set(now);
    for (const Place& place : places)
        if (place.isCounted) leftToday(place.name) = limitOf(place.name);
}

void VideoRewards::OnIronSourceVideoGratified(const std::string& placement, bool success, const VideoMoney& promised) {
    AudioManager::instance->ResumeMusic();
    if (!success) return;
    const Place place = placeOf(placement);
    if (place.isCounted) leftToday(placement) -= 1;
    place.pay ? place.pay() : payMoney(promised);
    DataManager::instance->Save();
}

void VideoRewards::ReleaseReward(eRewardType rewardType, int value) {
    if (const auto stock = good(rewardType).stock) DataManager::instance.get()->*stock += value;
}
