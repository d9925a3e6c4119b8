#pragma once

#include "base/PowerUpTypes.h"

using namespace engine;

class MysteryBoxTimer;
class RewardPopup;

// What boxes, the daily word and gifts bring to the screens of the game. Stands beside GUIManager.
class RewardScreens : public Component {
public:
    STATIC(Ref<RewardScreens>, instance);
    STATIC(bool, isWelcomeBackCheck) = false;   // once in each start of the game

    FIELD(Ref<RewardPopup>, rewardPopup);

    void onCreate() override;
    void onStart() override;

    bool comeFirst();   // before a ride's results: what it has won is handed over. False: nothing is due
    void greet();       // in the menu: whoever was away for long, and whoever comes during a festival

    void ShowMysteryBox(MysteryBoxTimer* timer);   // the free one, or when it will be ready
    void ShowMysteryBoxPanel();                    // the boxes that are held
    void ShowBoughtBox();                          // one from the store, and back there
    void ShowMysterBoxTimerPopup(bool activate);
    void ShowMysteryBoxRewardPanel();   // what a box may hold
    bool isHandingOver() const;         // the card of a prize is shown, or the wheel turns
    void ShowRewardPopup(PowerUpDataManager::eRewardType type, int Qty);
    void DiwaliRewardClaim();
    MESSAGE(OnButton_FreeSpin)();   // to the wheel from any page, and back to it
    MESSAGE(OnButton_MysteryBox)(Ref<Object> box);

    void ShowDailyChallengeNotification();       // a letter was found
    void waitforDailyChallengeCompletePanel();   // the last one
    std::string CurrentDayReward() const;        // a sprite

private:
    void openGift();
    Task welcomeBack();
    Task dailyWordComplete();
    int boxesShownAfter = 0;   // which ride
};
