#include "rewards/RewardPopup.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "ui/AudioManager.h"
#include "ui/CoinFlight.h"
#include "ui/TooEarly.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(RewardPopup);

void RewardPopup::ShowReward(PowerUpDataManager::eRewardType rewardType, int value) {
    const Reward reward{rewardType, value, CapType};
    reward.give("REWARD_LADDER_COINS");
    DataManager::instance->Save();
    show(reward, "Store_MysteryBox", AdMonetizationVariables::DOUBLE_FREE_COINS_REWARD);
}

void RewardPopup::show(const Reward& reward, const std::string& mode, const std::string& placement,
                       std::function<void()> then, std::function<void()> doubled) {
    current = reward, shown = reward.amount / 10;
    CoinFlight::hold(current.money());
    this->mode = mode, this->placement = placement, this->then = std::move(then), this->doubled = std::move(doubled);
    object->setActive(false), object->setActive(true);   // begins anew, also from one to the next
    picture->sprite = reward.picture() + "_large";
    titleLabel->text = reward.title();
    restartTask(present());
}

// The number runs up to its value in half a second.
Task RewardPopup::present() {
    buttons->setActive(false);
    powerUpDescLabel->text = current.description();
    if (current.amount < 10) shown = current.amount;
    powerUpLabel->text = "+" + std::to_string(shown);
    co_await seconds(0.35);
    for (const int steps = std::min(current.amount - shown, 12), from = shown; shown < current.amount;) {
        shown = std::min(shown + std::max((current.amount - from) / std::max(steps, 1), 1), current.amount);
        powerUpLabel->text = "+" + std::to_string(shown);
        AudioManager::instance->playSoundEffect(SoundEffects::CounterTick);
        co_await seconds(0.04);
    }
    buttons->setActive(true);
}

// A video may get ready while the player looks at his prize.
void RewardPopup::onFrame() { doubleItButton->setActive(hasVideo(placement) && !current.isOver()); }

void RewardPopup::OnTapToCont() {
    object->setActive(false);
    TooEarly::guard();
    OnRewardPopupClose();
    if (const auto next = std::exchange(then, {})) next();
    CoinFlight::release();
}

void RewardPopup::OnButton_Back() {
    if (buttons->isActive()) OnTapToCont();
}

void RewardPopup::WatchDoubleItAd() {
    offerVideo(placement, [self = Ref<RewardPopup>(this)](bool earned) {
        if (earned && self) self->GiveDoubleItReward();
    });
}

void RewardPopup::GiveDoubleItReward() {
    current.give(mode);
    DataManager::instance->Save();
    if (doubled) doubled();
    CoinFlight::hold(current.money());
    current.amount *= 2;
    placement.clear();
    restartTask(present());
}
