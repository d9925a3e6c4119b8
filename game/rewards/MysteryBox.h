#pragma once

#include "base/DataHandler.h"
#include "ui/GUIManager.h"
#include "ui/Reward.h"

// The screen on which reward boxes are opened, a tap for each.
class MysteryBox : public Component {
public:
    enum class eChestSource { NONE, FREE_BOX, INGAME_BOX, SHOP_BOX, DAILY_CHALLENGE_BOX, DIWALI_REWARD };

    STATIC(Ref<MysteryBox>, instance);
    STATIC(GUIState, m_transitionfrom) = GUIState::None;   // the screen to return to
    STATIC(eChestSource, m_ChestSource) = eChestSource::NONE;

    FIELD(Ref<ModelView>, chest);
    FIELD(Ref<Object>, mysterybox_effects);   // light bursts out
    FIELD(Ref<Object>, flash);
    FIELD(Ref<Label>, label);
    FIELD(Ref<Object>, remaining);
    FIELD(Ref<Label>, m_remainingMysteryboxcount);
    FIELD(Ref<Object>, back);

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onDisable() override;

    MESSAGE(OnButton_Tap)();
    MESSAGE(OnButton_Back)();   // the boxes stay held

    // The festival's gift outlives the game until it is empty.
    static void fillGift();
    static bool isGiftLeft();

    // What may lie in a box, by rarity; and what does, for a number from 0 to 99. Each later rarity counts from the
    // first one's share.
    static const std::vector<MysteryBoxData::MysteryBoxReward>& content();
    static const MysteryBoxData::MysteryBoxReward* rarityOf(int drawn);

private:
    void close();   // the lid, for the next one
    void leave();
    Task Animate_Box();
    Reward CalculateProbabilityAndReward() const;
    void handOver();

    bool rescue = true;   // ready for a tap
};
