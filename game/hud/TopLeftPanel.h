#pragma once

#include "engine.h"
#include "widgets/widgets.h"

// The display of a run: multiplier, the ring of the running power-up, the boss's bar, pause.
class TopLeftPanel : public Component {
public:
    STATIC(Ref<TopLeftPanel>, instance);
    STATIC(bool, skipFTUEOnce) = true;   // the tutorial may still be skipped

    FIELD(Ref<Object>, Timer_object);   // the ring with its icon
    FIELD(Ref<Sprite>, Timer_bar);
    FIELD(Ref<Sprite>, powerup_icon);
    FIELD(Ref<Label>, inGameScore);
    FIELD(Ref<Label>, inGameCoins);
    FIELD(Ref<Label>, inGameCurrency);
    FIELD(Ref<Label>, Multiplier);
    FIELD(std::vector<Ref<Object>>, bossfightExclusionList);   // hidden during a boss fight
    FIELD(Ref<ProgressBar>, panjaFillBar);
    FIELD(Ref<Sprite>, panjaFace);   // whose bar it is
    FIELD(Ref<Object>, rewardAnimation);
    FIELD(Ref<Label>, rewardLabel);
    FIELD(Ref<Object>, skipFtueObject);
    FIELD(Ref<Object>, skipFtueParticle);
    FIELD(Ref<Object>, fillHolder);   // the festival's collection
    FIELD(Ref<Sprite>, festImage);
    FIELD(Ref<Sprite>, festFillBar);
    FIELD(Ref<Label>, collectionLabel);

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
    void UpdatePanjaFill();   // the boss's bar and his reward: boss/TopLeftPanel.boss.cpp
    void ResetPanjaFill();
    void DispenseBossFightReward();
    void EnableBossfightExclusions(bool enable);
    void showFillLevel();      // how far the festival's set is: TopLeftPanel.festival.cpp
    void AnimateFillLevel();   // one more for it
    MESSAGE(CloseSkipPopUp)();

    MESSAGE(OnButton_Pause)();
    MESSAGE(OnButton_Laps)();
    MESSAGE(OnClick_SkipPopUp)();

private:
    bool hasRing() const { return ispowerupActive && currentTime < 1; }   // once it is empty he comes down, or blinks
    Task PanjaFillUpdater();
    Task FestLevelUpdate();
    void paySet();
    void showReward(int coins);
    void offerToSkipTutorial();
    void showMultiplier();
};
