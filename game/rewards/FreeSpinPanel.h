#pragma once

#include "rewards/SpinWheel.h"
#include "ui/Reward.h"

#include <optional>

// The lucky wheel: a free spin every twelve hours, others for a video.
class FreeSpinPanel : public Component {
public:
    STATIC(Ref<FreeSpinPanel>, instance);

    FIELD(Ref<SpinWheel>, wheel);
    FIELD(std::vector<Ref<Object>>, prizes);   // clockwise from the top
    FIELD(Ref<Object>, spinButton);
    FIELD(Ref<Object>, watchAd);
    FIELD(Ref<Object>, backButton);
    FIELD(Ref<Label>, screenLabel);
    FIELD(Ref<Label>, timerLabel);
    FIELD(Ref<Object>, clock);

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onDisable() override;
    void onFrame() override;

    MESSAGE(Spin)();
    MESSAGE(WatchAdToSpin)();
    MESSAGE(OnButton_Back)();
    static void payLeftOver();   // what a spin had drawn when the game was ended

private:
    void show();
    void ReadConfigFile();
    void UpdatePlacements();
    void UpdateSpinBtnState();
    void OnSpinOver(int result);
    Reward prize(int slot) const;

    SpinWheelData m_SpinWheelData;
    std::optional<Reward> won;   // by the last spin
};
