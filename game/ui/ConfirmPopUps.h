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
    FIELD(Ref<Label>, Description);
    void SetProgressionLostText();
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)() { ClosePopup(); }
};

class RateUsPanel : public PopUpBase {
public:
    void onEnable() override;   // moves on by itself when the game has no page to be rated on
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_Later)() { ClosePopup(); }
    MESSAGE(OnButton_Never)();
};
