#include "missions/MissionPopUps.h"

COMPONENT(LevelUpPopup);
COMPONENT(PopUpMissionInfo);

void PopUpMissionInfo::CloseThisPopup() { PopupManager::GetInstance()->ClosePopup<PopUpMissionInfo>(); }
