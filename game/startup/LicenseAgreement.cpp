#include "startup/LicenseAgreement.h"

#include "ads/AdMediationManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "startup/AgeGateManager.h"
#include "startup/BGImageManager.h"

#include <algorithm>

COMPONENT(LicenseAgreement);

void LicenseAgreement::onEnable() {
    TickMark->setActive(false);
    AcceptBtn->setEnabled(false);
    closePage();
}

void LicenseAgreement::openPage(int page) {
    DefaultAgreementPanel->setActive(false);
    pages.at(std::size_t(page))->setActive(true);
    FirebaseAnalyticsManager::SendAnalyticEvent_LegalStage(A_LegalStage(page));
}

void LicenseAgreement::closePage() {
    for (const auto& page : pages) page->setActive(false);
    DefaultAgreementPanel->setActive(true);
}

void LicenseAgreement::OnBackKey() {
    if (std::ranges::any_of(pages, [](const auto& page) { return page->isActive(); })) return closePage();
    Globals::Toast("Toast_No_Back_Key");
}

void LicenseAgreement::OnCheckBoxTapped() {
    TickMark->setActive(!TickMark->isActive());
    AcceptBtn->setEnabled(TickMark->isActive());
}

void LicenseAgreement::OnEulaAccept() {
    if (!AcceptBtn->isEnabled()) return;
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
    if (AgeGateManager::IsMinor())
        FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(AgeGateManager::Age(), true);
    else
        FirebaseAnalyticsManager::SendAnalyticEvent_UserConsent_Accept();
    accepted() = true;
    settings().save();
    BGImageManager::ShowImage("boot_bg_image.jpg");
    loadScene("Splash");
}
