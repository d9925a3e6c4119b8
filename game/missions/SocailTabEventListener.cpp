#include "missions/SocailTabEventListener.h"

#include "missions/MissionManager.h"

COMPONENT(SocailTabEventListener);

// Whoever has done all missions sees the board, and nothing else.
void SocailTabEventListener::onEnable() {
    const bool any = MissionManager::instance->hasMissions();
    select(any);
    if (!any) toMissions->setActive(false);
}

void SocailTabEventListener::select(bool missions) {
    MissionTab->setActive(missions), toSocial->setActive(missions);
    SocialTab->setActive(!missions), toMissions->setActive(!missions);
}
