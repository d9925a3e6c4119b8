#include "missions/MissionCompletePanel.h"

#include "ui/MainMenuPanel.h"

COMPONENT(MissionCompletePanel);

void MissionCompletePanel::onEnable() {
    instance = this;
    MenuBadges::missionsSeen = true;   // the menu's badge has done its duty
}
