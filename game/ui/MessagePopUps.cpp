#include "ui/MessagePopUps.h"

COMPONENT(FullyUpgradePopUp);
COMPONENT(PopUpPleaseWait);
COMPONENT(PopUpMissionNotification);

void FullyUpgradePopUp::add(const std::string& widget) {
    m_desc->object->setLocalPosition({0, 140, 0});
    clone(templateNamed(widget), m_desc->object->parent())->setLocalPosition({0, 2, 0});
}

void FullyUpgradePopUp::OnButton_Ok() { PopupManager::GetInstance()->ClosePopup<FullyUpgradePopUp>(); }
