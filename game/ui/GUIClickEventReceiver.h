#pragma once

#include "engine.h"
#include "ui/ClickType.h"

// Stands on most buttons and does what its click type says.
class GUIClickEventReceiver : public Component {
public:
    STATIC(bool, enableGameBlockerPopup);   // while something is awaited, no button does anything

    FIELD(ClickType, clickType);

    MESSAGE(OnClick)();
    MESSAGE(OnButton_Back)() { OnClick(); }   // from a button that does what the panel's back key does
    void GotoSpecificPanel();                 // from the store back to where it was opened
    void BuyMission(int a);                   // skips an active mission for coins
};
