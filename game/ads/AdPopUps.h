#pragma once

#include "hud/PopupManager.h"

class PopUpFreeSkinViaAd : public PopUpBase {};       // a rider to try out
class PopUpPauseAfterVideoAd : public PopUpBase {};   // takes a breath before the ride goes on
class PromotionalOfferPopup : public PopUpBase {};
