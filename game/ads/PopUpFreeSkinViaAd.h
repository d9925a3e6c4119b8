#pragma once

#include "ui/PopupManager.h"

// Tells that riders and bicycles can be had for a day.
class PopUpFreeSkinViaAd : public PopUpBase {
public:
    MESSAGE(GoBtn)();
};
