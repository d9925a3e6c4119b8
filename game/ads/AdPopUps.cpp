#include "ads/AdPopUps.h"

#include "plugins/core/QxAnalyticsManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"

COMPONENT(PopUpFreeSkinViaAd);
COMPONENT(PopUpPauseAfterVideoAd);
COMPONENT(PromotionalOfferPopup);
COMPONENT(FreePowerUpPopUp);

void FreePowerUpPopUp::OnButton_Cancel() {
    PopupManager::GetInstance()->ClosePopup<FreePowerUpPopUp>();
    GameManager::instance->pauseGame(false, true, false);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Video_Freepowerup", "Cancel");
    FirebaseAnalyticsManager::SendAnalyticsEvent_FreePowerUp("Cancel", "None");
    GUIManager::instance->ShowStartupPowerUp();
}
