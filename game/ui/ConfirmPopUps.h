// Popups that ask before something ends.
#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class QuitGamePopUp : public PopUpBase {
public:
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)() { ClosePopup(); }
};

// Leaves the run for the menu.
class MainMenuPopUp : public PopUpBase {
public:
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)() { ClosePopup(); }
};

class RateUsPanel : public PopUpBase {
public:
    void onEnable() override;   // moves on by itself when the game has no page to be rated on
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_Later)() { OnButton_Never(); }
    MESSAGE(OnButton_Never)();
};
