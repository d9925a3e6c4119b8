#pragma once

#include "engine.h"

using namespace engine;

class MysteryBoxTimer;
class PopUpDailyChallengeNotification;

// What boxes, the daily word and gifts bring to the screens of the game. Stands beside GUIManager.
class RewardScreens : public Component {
public:
    STATIC(Ref<RewardScreens>, instance);

    void onCreate() override { instance = this; }

    void ShowMysteryBox(MysteryBoxTimer* timer);                             // the free one; it isn't ready yet
    void ShowMysterBoxTimerPopup(bool activate);                             // when it will be
    Ref<PopUpDailyChallengeNotification> ShowDailyChallengeNotification();   // a letter was found
    void waitforDailyChallengeCompletePanel();                               // the last one
    std::string CurrentDayReward() const;                                    // a sprite

private:
    Task dailyWordComplete();
};
