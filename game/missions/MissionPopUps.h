#pragma once

#include "ui/Fix3dTextCS.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// A set is finished in the middle of a pause. Leads to the level-up's own screen.
class LevelUpPopup : public PopUpBase {
public:
    FIELD(Ref<Label>, CurrentLevel);
    FIELD(Ref<Label>, ScoreMultiplier);
    FIELD(Ref<Label>, RewardAmount);

    void onEnable() override;
    MESSAGE(OnClickContinue)();
};

// How missions work.
class PopUpMissionInfo : public PopUpBase {
public:
    FIELD(Ref<Fix3dTextCS>, words);

    void onEnable() override;
    MESSAGE(CloseThisPopup)();
};
