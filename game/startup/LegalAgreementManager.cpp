#include "startup/LegalAgreementManager.h"

#include "plugins/core/QxAnalyticsManager.h"
#include "run/Globals.h"
#include "startup/LicenseAgreement.h"

COMPONENT(PopUp_Eula);
COMPONENT(LegalAgreementManager);

void PopUp_Eula::PopUp_Call(const std::string& titleId, const std::string& file) {
    Header->text = Globals::GetText(titleId);
    Info->file = file;
    Info->onEnable();
}

void LegalAgreementManager::open(const std::string& titleId, const std::string& file, const std::string& report) {
    PopupManager::GetInstance()->ClosePopup<PopUp_Eula>();
    PopupManager::GetInstance()->ActivatePopUp<PopUp_Eula>(Popup::Eula)->PopUp_Call(titleId, file);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Legal_Agreement", report);
}

void LegalAgreementManager::OnButton_EULA() { open("UI_Licence", "licence", "EULA"); }
void LegalAgreementManager::OnButton_Privacy() { open("UI_Privacy", "privacy", "Privacy_Policy"); }
void LegalAgreementManager::OnButton_Terms() { open("UI_Terms", "terms", "T&C"); }
