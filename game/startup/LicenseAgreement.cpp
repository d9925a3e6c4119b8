#include "startup/LicenseAgreement.h"

#include "ads/AdMediationManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "startup/AgeGateManager.h"
#include "startup/BGImageManager.h"
#include "ui/Buttons.h"
#include "ui/TooEarly.h"

#include <algorithm>

COMPONENT(LicenseAgreement);

void LicenseAgreement::onEnable() {
    tick(false);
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
    TooEarly::guard();   // who presses twice hasn't agreed
}

void LicenseAgreement::OnBackKey() {
    if (std::ranges::any_of(pages, [](const auto& page) { return page->isActive(); })) return closePage();
    Globals::Toast("Toast_No_Back_Key");
}

// The Enter key ticks first, then it goes on.
void LicenseAgreement::tick(bool ticked) {
    TickMark->setActive(ticked);
    TickMark->getInParents<Button>()->main = !ticked, AcceptBtn->main = ticked;
    paint(*AcceptBtn->object, ticked ? "button_big" : "button_steel");
}

// Too early, it says what is missing.
void LicenseAgreement::OnEulaAccept() {
    if (!TickMark->isActive()) {
        punchScale(TickMark->parent(), {0.25f, 0.25f, 0}, 0.4f);
        return Globals::Toast("Toast_Tick_First");
    }
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
    if (AgeGateManager::IsMinor())
        FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(AgeGateManager::Age(), true);
    else
        FirebaseAnalyticsManager::SendAnalyticEvent_UserConsent_Accept();
    accepted = true;
    settings().save();
    BGImageManager::ShowImage("boot_bg_image.jpg");
    loadScene("Splash");
}
