#pragma once

#include "engine.h"

// The card of the results: the player's missions, or the board of the town.
class SocailTabEventListener : public Component {
public:
    FIELD(Ref<Object>, MissionTab);
    FIELD(Ref<Object>, SocialTab);
    FIELD(Ref<Object>, toMissions);   // the buttons that change over
    FIELD(Ref<Object>, toSocial);

    void onEnable() override;
    MESSAGE(SetMissionTabSelected)() { select(true); }
    MESSAGE(SetSocialTabSelected)() { select(false); }

private:
    void select(bool missions);
};
