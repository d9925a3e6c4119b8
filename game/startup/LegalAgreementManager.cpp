#include "startup/LegalAgreementManager.h"

#include "base/Globals.h"
#include "base/Saved.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "startup/LegalText.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"

COMPONENT(PopUp_Eula);
COMPONENT(LegalAgreementManager);

static const ClickActions actions{
    {ClickType::OnClick_Accept, [](auto&) { LegalAgreementManager::instance->OnAccept_Click(); }},
    {ClickType::OnClick_EulaOkBtn, [](auto&) { LegalAgreementManager::instance->OnPopUp_Ok(); }},
    {ClickType::OnClick_AgreementBack, [](auto&) { LegalAgreementManager::instance->OnPopUp_Ok(); }},
    {ClickType::OnClick_EulaMenuBack, [](auto&) { showToast("Back Key functionality disabled", true); }},
    {ClickType::OnClick_Hyperlink,
     [](auto& clicked) {
         const auto label = clicked.template get<Label>();
         const std::string link = label ? label->touchedLink() : "";
         if (!link.empty()) app().onOpenAddress(link);
     }},
    {ClickType::OnClick_EulaHyperlink, [](auto&) { app().onOpenAddress(deployment("licencePage")); }},
    {ClickType::OnClick_TermsHyperlink, [](auto&) { app().onOpenAddress(deployment("termsPage")); }},
    {ClickType::OnClick_PrivacyHyperlink, [](auto&) { app().onOpenAddress(deployment("privacyPage")); }},
    {ClickType::OnClickQuentaPrivacyPolicy, [](auto&) { app().onOpenAddress(deployment("partnerPrivacyPage")); }},
};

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

void LegalAgreementManager::OnTab_Settings() { GUIManager::instance->showGUI(GUIState::Settings); }

void LegalAgreementManager::OnPopUp_Ok() { PopupManager::GetInstance()->ClosePopup<PopUp_Eula>(); }

void LegalAgreementManager::OnAccept_Click() {
    Saved<bool>{"EULA"} = true;
    OnPopUp_Ok();
    GUIManager::instance->showGUI(GUIState::MainMenu);
}
