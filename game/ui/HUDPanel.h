#pragma once

#include "ui/GUIClickEventReceiver.h"
#include "widgets/widgets.h"

using namespace engine;

// What the player owns, on menus and popups. Each label may be missing.
class HUDPanel : public Component {
public:
    FIELD(Ref<Label>, _coinlabel);
    FIELD(Ref<Label>, premiumcurrencylabel);
    FIELD(Ref<Label>, safeBoxInventorylabel);
    FIELD(Ref<GUIClickEventReceiver>, TimerMysteryBox);   // the button of the reward box

    void onCreate() override;
    void onEnable() override;
    void Updatelabels();   // to the balances, at once

private:
    void countUp();   // or down, when they have changed
    TaskRef coins, tokens;
};
