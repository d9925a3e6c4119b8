#include "ads/PopUpFreeSkinViaAd.h"

#include "base/FirebaseAnalyticsManager.h"
#include "heroes/HeroScreens.h"

COMPONENT(PopUpFreeSkinViaAd);

void PopUpFreeSkinViaAd::GoBtn() {
    HeroScreens::instance->OnButton_Garage();
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Me);
    ClosePopup();
}
