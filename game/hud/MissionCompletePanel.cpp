#include "hud/MissionCompletePanel.h"

COMPONENT(MissionCompletePanel);
