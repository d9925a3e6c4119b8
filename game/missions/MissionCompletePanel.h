#pragma once

#include "engine.h"
#include "widgets/widgets.h"

struct Mission;

// The missions screen: from the menu, from the results, and after a ride in which a set was finished.
class MissionCompletePanel : public Component {
public:
    enum class eSourceType { NONE, MAINMENU, INGAME };   // from where it was reached

    STATIC(Ref<MissionCompletePanel>, instance);
    STATIC(eSourceType, _Source) = eSourceType::NONE;

    FIELD(Ref<Object>, NextLevel);   // leads on to the level-up that is due
    FIELD(Ref<Object>, BackBtn);     // these make way for it
    FIELD(Ref<Object>, Play);
    FIELD(Ref<Object>, m_infolabel);
    FIELD(Ref<Label>, _RewardAmount);

    bool popped = false;   // the way to the level-up is shown

    void onEnable() override;
    void onDisable() override;

    MESSAGE(OnClick)() { OnButton_Close(); }   // the back key
    MESSAGE(OnButton_Close)();
    MESSAGE(OnButton_LevelUp)() { OnMissionCompletionNextButtonEvent(); }
    MESSAGE(OnMissionInfoBtn)();

private:
    void GoToLevelUp();
    void OnMissionCompletionNextButtonEvent();
    void onMissionComplete(const Mission&) { GoToLevelUp(); }
};
