#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The display of a run: multiplier, the ring of the running power-up, the boss's bar, pause.
class TopLeftPanel : public Component {
public:
    STATIC(Ref<TopLeftPanel>, instance);
    STATIC(bool, skipFTUEOnce) = true;   // the tutorial may still be skipped

    FIELD(Ref<Object>, Timer_object);   // the ring with its icon
    FIELD(Ref<Sprite>, Timer_bar);
    FIELD(Ref<Sprite>, powerup_icon);
    FIELD(Ref<Label>, Multiplier);
    FIELD(std::vector<Ref<Object>>, bossfightExclusionList);   // hidden during a boss fight
    FIELD(Ref<ProgressBar>, panjaFillBar);
    FIELD(Ref<Object>, rewardAnimation);
    FIELD(Ref<Label>, rewardLabel);
    FIELD(Ref<Object>, skipFtueObject);

    float panjaFillTarget = 0;
    bool ispowerupActive = false;   // cleared by whoever ends the power-up
    float ActivePowerup_duration = 0;
    float currentTime = 0;              // of the ring, 0 to 1
    bool isPanjaAttackActive = false;   // the finishing move has begun
    bool enableBossfightExclusions = true;

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onFrame() override;

    void Active_Powerup(const std::string& name, float duration);
    void ActivateMatkiPowerup();
    void UpdatePanjaFill();
    void DispenseBossFightReward();
    void EnableBossfightExclusions(bool enable);
    void AnimateFillLevel() {}   // the festival's bar, which isn't there yet
    void ResetToTarget() {}
    MESSAGE(CloseSkipPopUp)();

    MESSAGE(OnButton_Pause)();
    MESSAGE(OnButton_Laps)();
    MESSAGE(OnClick_SkipPopUp)();

private:
    Task PanjaFillUpdater();
    void offerToSkipTutorial();
};
