#include "ui/MessagePopUps.h"

#include "ads/FreeSkinViaAdManager.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"

COMPONENT(FullyUpgradePopUp);
COMPONENT(PopUpPleaseWait);
COMPONENT(PopUpMissionNotification);

void FullyUpgradePopUp::add(const std::string& widget) {
    m_desc->object->setLocalPosition({0, 140, 0});
    clone(templateNamed(widget), m_desc->object->parent())->setLocalPosition({0, 2, 0});
}

// The first one that the player has read tells of riders who are lent for a video.
void FullyUpgradePopUp::OnButton_Ok() {
    PopupManager::GetInstance()->ClosePopup<FullyUpgradePopUp>();
    if (GameManager::instance->rideWaits() || !GUIManager::instance->isScreenFree()) return;
    if (!std::exchange(FreeSkinViaAdManager::instance->FreeSkinHandle, false)) return;
    FreeSkinViaAdManager::instance->ShowFreeSkinViaAdPopUpOnce();
}
