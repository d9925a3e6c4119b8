#include "hud/MessagePopUps.h"

#include "ui/GUIManager.h"

COMPONENT(FullyUpgradePopUp);
COMPONENT(ErrorPopUp);
COMPONENT(PopUpPleaseWait);
COMPONENT(PopUpMissionInfo);
COMPONENT(PopUpMissionNotification);
COMPONENT(PopUpDailyChallengeNotification);
COMPONENT(PopUp_Eula);

void FullyUpgradePopUp::OnButton_Ok() { PopupManager::GetInstance()->ClosePopup<FullyUpgradePopUp>(); }

void ErrorPopUp::onEnable() { m_Description->text = "Facebook login failed"; }
void ErrorPopUp::OnButton_Yes() { GUIManager::instance->showFacebookLoginScreen(); }   // which closes this one
void ErrorPopUp::OnButton_No() { PopupManager::GetInstance()->ClosePopup<ErrorPopUp>(); }

void PopUpMissionInfo::CloseThisPopup() { PopupManager::GetInstance()->ClosePopup<PopUpMissionInfo>(); }
