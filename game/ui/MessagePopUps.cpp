#include "ui/MessagePopUps.h"

COMPONENT(FullyUpgradePopUp);
COMPONENT(PopUpPleaseWait);
COMPONENT(PopUpMissionNotification);

void FullyUpgradePopUp::OnButton_Ok() { PopupManager::GetInstance()->ClosePopup<FullyUpgradePopUp>(); }
