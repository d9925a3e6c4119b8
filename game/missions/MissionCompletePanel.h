#pragma once

#include "engine.h"

using namespace engine;

// The missions of the current set, after a run or from the menu.
class MissionCompletePanel : public Component {
public:
    enum class eSourceType { NONE, MAINMENU, INGAME };   // from where it was reached

    STATIC(Ref<MissionCompletePanel>, instance);
    STATIC(eSourceType, _Source) = eSourceType::NONE;

    bool popped = false;   // the next level's panel is up

    void onEnable() override;
    void AdForMissionSkip() {}
};
