#pragma once

#include "ui/Reward.h"
#include "widgets/widgets.h"

// The card that hands a reward over: its picture lands, the number counts up, then come the buttons.
class RewardPopup : public Component {
public:
    STATIC(Ref<RewardPopup>, instance);
    STATIC(Event<>, OnRewardPopupClose);
    STATIC(CharacterType, CapType) = CharacterType::NONE;   // whose badges ShowReward gives

    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, powerUpLabel);   // how many
    FIELD(Ref<Label>, titleLabel);     // of what
    FIELD(Ref<Label>, powerUpDescLabel);
    FIELD(Ref<Object>, buttons);
    FIELD(Ref<Object>, doubleItButton);

    // What was given already. `placement` may double it for a video, which `doubled` hears; `then` follows when the
    // player goes on.
    void show(const Reward& reward, const std::string& mode, const std::string& placement,
              std::function<void()> then = {}, std::function<void()> doubled = {});
    void ShowReward(PowerUpDataManager::eRewardType rewardType, int value);   // gives it, too

    void onFrame() override;
    MESSAGE(OnTapToCont)();
    MESSAGE(OnButton_Back)();   // as soon as there are buttons
    MESSAGE(WatchDoubleItAd)();
    void GiveDoubleItReward();

private:
    Task present();

    Reward current;
    std::string mode, placement;
    std::function<void()> then, doubled;
    int shown = 0;   // of the number
};
