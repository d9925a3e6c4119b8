// Questions for a scene to hold, beside the queue of the popups. They lead to the store.
#pragma once

#include "engine.h"
#include "ui/ClickType.h"
#include "widgets/widgets.h"

// Yes remembers what is to be done.
class popUpAction : public Component {
public:
    STATIC(ClickType, _Click) = ClickType::NONE;
    FIELD(ClickType, _clikListener);
    FIELD(Ref<Object>, popup_GO);
    FIELD(Ref<Object>, No_Go);

    MESSAGE(Yes_btn)();
    MESSAGE(No_btn)();
};

// From the missions or a pause to the coins, and back.
class BuyCoinsPopUp : public Component {
public:
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)() {}   // the button hides the question
};

// Leaves the revive offer for the store. It returns when the player is back.
class RevivePopUp : public Component {
public:
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)();
};
