#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Three missions are done: the player's points count more, as long as they can, and there are coins.
class LevelUpPanel : public Component {
public:
    FIELD(Ref<Label>, _Level);
    FIELD(Ref<Label>, _ScoreMultiplier);
    FIELD(Ref<Label>, formerMultiplier);
    FIELD(Ref<Object>, rise);   // from the former one, until it has reached its highest
    FIELD(Ref<Label>, rewardAmount);

    void onEnable() override;
    MESSAGE(OnClick)() { OnButton_Collect(); }   // the back key
    MESSAGE(OnButton_Collect)();
};
