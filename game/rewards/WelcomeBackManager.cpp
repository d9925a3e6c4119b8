#include "rewards/WelcomeBackManager.h"

#include "base/DataManager.h"
#include "base/SyncManager.h"
#include "phone/DeviceClock.h"
#include "plugins/online/Timer.h"

COMPONENT(WelcomeBackManager);

namespace {

Saved<std::string> leftAt() { return Saved<std::string>{"SAVED_WELCOME_DATA1"}; }   // seconds since 1970

// Without a time server the phone's clock has to do.
std::int64_t nowSeconds() {
    return QxTimer::Instance().IsTimerReady() ? QxTimer::Instance().CurrentTimeInSeconds()
                                              : deviceMilliseconds() / 1000;
}

// Some saved games have it in milliseconds.
std::int64_t secondsAway() {
    const auto saved = parseNumber<std::int64_t>(leftAt().get().substr(0, 10));
    return saved && *saved > 0 ? nowSeconds() - *saved : 0;
}

}   // namespace

void WelcomeBackManager::onCreate() {
    instance = this;
    WelcomeOfferData = SyncManager::ReadDataFromPlugin<WelcomeBackInfo>("WelcomeBackInfo.txt");
}

void WelcomeBackManager::onAppPause(bool paused) {
    if (paused) leave();
}

void WelcomeBackManager::leave() { leftAt() = std::to_string(nowSeconds()); }

const WBOffer* WelcomeBackManager::GetValidOffer() {
    const float hours = float(double(secondsAway()) / 3600);
    WBValidOffer = nullptr;
    for (const WBOffer& offer : WelcomeOfferData.Segments)
        if (hours > 0 && hours >= offer.timeSpent && !offer.listReward.empty()) WBValidOffer = &offer;
    return WBValidOffer;
}

void WelcomeBackManager::GiveGuaranteedReward() { GiveReward(WBValidOffer->listReward); }
void WelcomeBackManager::GiveAdditionalReward() { GiveReward(WBValidOffer->listAdditionalReward); }

// Whoever has taken it is back: the next offer needs a new absence.
void WelcomeBackManager::GiveReward(const std::vector<WBOffer::reward>& rewards) {
    for (const auto& reward : rewards)
        if (reward.rewardType != Reward::Type::NONE && reward.rewardType < Reward::Type::CAP)
            Reward{reward.rewardType, reward.quantity}.give("WelcomeBack");
    leave();
    DataManager::instance->Save();
}
