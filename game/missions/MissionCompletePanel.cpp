#include "missions/MissionCompletePanel.h"

COMPONENT(MissionCompletePanel);

void MissionCompletePanel::onEnable() {
    instance = this;
    settings().set("FreshLaunch", 1);   // the menu's badge has done its duty
}
