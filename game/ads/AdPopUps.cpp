#include "ads/AdPopUps.h"

COMPONENT(PopUpFreeSkinViaAd);
COMPONENT(PopUpPauseAfterVideoAd);
COMPONENT(PromotionalOfferPopup);
