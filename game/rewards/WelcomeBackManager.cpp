#include "rewards/WelcomeBackManager.h"

#include "base/DataManager.h"
#include "base/SyncManager.h"
#include "plugins/online/Timer.h"
#include "rewards/RewardScreens.h"

COMPONENT(WelcomeBackManager);

namespace {

Saved<std::string> leftAt{"SAVED_WELCOME_DATA1"};   // seconds since 1970

// Some saved games have it in milliseconds.
std::int64_t secondsAway() {
    const auto saved = parseNumber<std::int64_t>(leftAt.get().substr(0, 10));
    return saved && *saved > 0 ? QxTimer::Instance().CurrentTimeInSeconds() - *saved : 0;
}

bool isNothing(const WBOffer::reward& reward) {
    return reward.quantity <= 0 || reward.rewardType <= Reward::Type::NONE || reward.rewardType >= Reward::Type::CAP;
}

}   // namespace

void WelcomeBackManager::onCreate() {
    instance = this;
    WelcomeOfferData = SyncManager::ReadDataFromPlugin<WelcomeBackInfo>("WelcomeBackInfo.txt");
    for (WBOffer& offer : WelcomeOfferData.Segments)
        std::erase_if(offer.listReward, isNothing), std::erase_if(offer.listAdditionalReward, isNothing);
    QxTimer::Instance().OnTimerPause.add(this, &WelcomeBackManager::OnTimerPause);
}

// A moment that only the phone vouches for can't be compared with a server's: then the one before it stays. It
// stays, too, until the player has taken the gift that it brings.
void WelcomeBackManager::OnTimerPause(bool isPaused, std::int64_t currentMillis) {
    // The player looks away before the menu has greeted him, or a server has told the time only after that.
    if (!RewardScreens::isWelcomeBackCheck || !wasTrusted) GetValidOffer();
    if (isPaused && !isGiftLeft && QxTimer::Instance().isTrusted()) leftAt = std::to_string(currentMillis / 1000);
}

const WBOffer* WelcomeBackManager::GetValidOffer() {
    wasTrusted = QxTimer::Instance().isTrusted();
    const float hours = wasTrusted ? float(double(secondsAway()) / 3600) : 0;
    WBValidOffer = nullptr;
    for (const WBOffer& offer : WelcomeOfferData.Segments)
        if (hours > 0 && hours >= offer.timeSpent && !offer.listReward.empty()) WBValidOffer = &offer;
    isGiftLeft = WBValidOffer;
    return WBValidOffer;
}

void WelcomeBackManager::GiveGuaranteedReward() { GiveReward(WBValidOffer->listReward); }
void WelcomeBackManager::GiveAdditionalReward() { GiveReward(WBValidOffer->listAdditionalReward); }

// Whoever has taken it is back: the next offer needs a new absence.
void WelcomeBackManager::GiveReward(const std::vector<WBOffer::reward>& rewards) {
    for (const auto& reward : rewards) Reward{reward.rewardType, reward.quantity}.give("WelcomeBack");
    isGiftLeft = false;
    OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
    DataManager::instance->Save();
}
