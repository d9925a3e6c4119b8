#include "rewards/SpinWheel.h"

#include "base/Globals.h"
#include "base/SavedMoment.h"
#include "phone/DeviceClock.h"
#include "ui/AudioManager.h"
#include "ui/Reward.h"

#include <algorithm>
#include <cmath>

COMPONENT(SpinWheel);
COMPONENT(FreeSpinBtnStateManager);

static SavedLocalMoment lastSpin{"PREV_SPIN_TIME"};

void SpinWheel::Spin() {
    if (std::exchange(spin, true)) return;
    timer = 0, fieldsPassed = int(start * float(probabilities.size()) / 360 + 0.5f);
}

// Quickly through nine tenths of the way, then slower and slower, half a field too far, and back.
float SpinWheel::angleAt(float time) const {
    const float field = 360 / std::max(float(probabilities.size()), 1.f), half = field / 2;
    const float goal = 360 * float(spinRotation + 1) - field * float(rewardIndex), way = goal - half - start;
    const std::pair<float, float> keys[] = {{0.f, start},
                                            {0.15f, start + way * 0.1f},
                                            {0.65f, start + way * 0.9f},
                                            {0.86f, goal + half * 0.8f},
                                            {1.f, goal}};
    const auto ease = [](float share) { return share * share * (3 - 2 * share); };
    if (time <= keys[1].first) return start + way * 0.1f * (time / keys[1].first) * (time / keys[1].first);
    for (std::size_t i = 2; i < std::size(keys); ++i) {
        const auto [from, low] = keys[i - 1];
        const auto [to, high] = keys[i];
        if (time > to) continue;
        const float share = (time - from) / (to - from);
        return low + (high - low) * (i == 2 ? share : i == 3 ? 1 - std::pow(1 - share, 3.f) : ease(share));
    }
    return goal;
}

// It clicks past each field.
void SpinWheel::onFrame() {
    if (!spin) return;
    timer += frameTime() / spinDuration;
    const float angle = angleAt(std::min(timer, 1.f));
    spinDisc->setLocalAngles({0, 0, -angle});
    for (Object* prize : spinDisc->children()) prize->setLocalAngles({0, 0, angle});
    const int passed = int(angle * float(probabilities.size()) / 360 + 0.5f);
    if (std::exchange(fieldsPassed, passed) != passed)
        AudioManager::instance->playSoundEffect(SoundEffects::CounterTick);
    if (timer < 1 + rest / spinDuration) return;
    spin = false;
    start = std::fmod(angle, 360.f);
    OnSpinOver(rewardIndex);
}

void SpinWheelTimer::SetSpinTime() { lastSpin.set(deviceMilliseconds()); }

std::int64_t SpinWheelTimer::left() {
    constexpr std::int64_t wait = FreeSpinDuration * 3600000ll;
    const std::int64_t last = lastSpin.get();   // 0: never
    return last == 0 ? 0 : leftOf(wait, last + wait, deviceMilliseconds());
}

void FreeSpinBtnStateManager::onFrame() {
    words->text =
        SpinWheelTimer::bIsFreeSpinAvail() ? Globals::GetText("UI_Spin") + "!" : SpinWheelTimer::RemainingTime();
}
