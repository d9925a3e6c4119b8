#include "ads/PopUpFreeSkinViaAd.h"

#include "base/FirebaseAnalyticsManager.h"
#include "ui/GUIManager.h"

COMPONENT(PopUpFreeSkinViaAd);

void PopUpFreeSkinViaAd::GoBtn() {
    GUIManager::instance->showGUI(GUIState::SpecialPowerUp);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Me);
    ClosePopup();
}
