#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class PopUpFreeSkinViaAd : public PopUpBase {};       // a rider to try out
class PopUpPauseAfterVideoAd : public PopUpBase {};   // takes a breath before the ride goes on
class PromotionalOfferPopup : public PopUpBase {};

// A free power-up for a video, at a run's start.
class FreePowerUpPopUp : public PopUpBase {
public:
    MESSAGE(OnButton_Cancel)();
};
