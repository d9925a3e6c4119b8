#include "ui/CountUp.h"

#include "base/DataManager.h"
#include "hud/EndGamePanel.h"
#include "ui/AudioManager.h"

#include <algorithm>
#include <cstdlib>

COMPONENT(ScoreAnimation);
COMPONENT(CoinsRollingAnimation);
COMPONENT(GemsRollingAnimation);

Task countTo(Ref<Label> label, int balance) {
    int count = std::atoi(label->text.c_str());
    int step = (balance - count) / 10;
    if (step == 0) step = balance > count ? 1 : -1;
    while (count != balance) {
        count = step > 0 ? std::min(count + step, balance) : std::max(count + step, balance);
        label->text = std::to_string(count);
        if (AudioManager::instance) AudioManager::instance->playSoundEffect(SoundEffects::CounterTick);
        co_await seconds(0.1);
    }
}

void ResultCount::onEnable() {
    progress = 0, most = 0;
    get<Label>()->text = "0";
    if (const auto pulse = get<ScaleTween>()) pulse->replay();
}

void ResultCount::onFrame() {
    progress = std::min(progress + frameTime(), 1.f);
    most = std::max(most, value());   // the page is still seen when the next ride has begun at 0
    get<Label>()->text = std::to_string(int(float(most) * progress));
    if (progress < 1) return;
    if (const auto pulse = get<ScaleTween>()) pulse->resetToBeginning(), pulse->setEnabled(false);
    object->setLocalScale({1, 1, 1});
    setEnabled(false);
}

int ScoreAnimation::value() const { return DataManager::instance->getScore(false); }
int CoinsRollingAnimation::value() const { return DataManager::instance->levelCoins << EndGamePanel::FreeCoinCount; }
int GemsRollingAnimation::value() const { return DataManager::instance->levelPremiumCoins; }
