#pragma once

#include "rewards/MysteryBoxTimer.h"
#include "ui/Reward.h"

// The wheel's ten fields, as its data files have them.
struct SlotData {
    FIELD(PowerUpDataManager::eRewardType, RewardType);
    FIELD(int, Quantity);
    FIELD(int, Probablity);   // a weight
};
struct SpinWheelData {
    FIELD(std::vector<SlotData>, Data);
};

// Draws a field and turns until it stands under the pointer.
class SpinWheel : public Component {
public:
    STATIC(Event<int>, OnSpinOver);

    FIELD(Ref<Object>, spinDisc);
    FIELD(float, spinDuration) = 5;
    FIELD(int, spinRotation) = 5;   // full turns before the last one
    FIELD(float, rest) = 0.5f;      // seconds that it stands before it says so

    std::vector<int> probabilities;
    int rewardIndex = 0;

    void CalculateSpinRewardResult() { rewardIndex = drawByWeight(probabilities); }
    void Spin();   // to the field that was drawn
    bool bIsSpinning() const { return spin; }

    float angleAt(float time) const;   // 0 to 1, in degrees clockwise, from where the last turn has ended
    void onFrame() override;
    void onDisable() override { spin = false; }

private:
    bool spin = false;
    float timer = 0, start = 0;
    int fieldsPassed = 0;
};

// When the next free spin is due.
struct SpinWheelTimer {
    static constexpr int FreeSpinDuration = 12;   // hours

    static bool bIsFreeSpinAvail() { return left() == 0; }
    static std::string RemainingTime() { return clockText(left()); }
    static void SetSpinTime();
    static std::int64_t left();   // milliseconds
};

// On the menu's button of the wheel: that it may be spun, or for how long it rests.
class FreeSpinBtnStateManager : public Component {
public:
    FIELD(Ref<Label>, words);
    void onFrame() override;
};
