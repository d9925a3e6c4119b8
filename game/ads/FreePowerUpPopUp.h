#pragma once

#include "ui/PopupManager.h"

// A free power-up for a video, at the beginning of some rides.
class FreePowerUpPopUp : public PopUpBase {
public:
    enum class CurrentPowerUp { NONE, SHIELD, SPEEDBOOST, MAGNET };
    STATIC(CurrentPowerUp, m_PowerUp) = CurrentPowerUp::NONE;   // that the video pays for

    static bool offer();                                                         // false: not in this ride
    static void grant();                                                         // the video was watched
    static void watch(CurrentPowerUp powerUp, const std::string& button = "");   // whose name isn't the gift's

    MESSAGE(OnButton_Shield)() { watch(CurrentPowerUp::SHIELD); }
    MESSAGE(OnButton_SpeedBoost)() { watch(CurrentPowerUp::SPEEDBOOST); }
    MESSAGE(OnButton_Magnet)() { watch(CurrentPowerUp::MAGNET); }
    MESSAGE(OnButton_Continue)();
    MESSAGE(OnButton_Cancel)();
};
