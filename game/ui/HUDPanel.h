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

    void onEnable() override;
    void onFrame() override;   // the numbers run after the balances
    void Updatelabels();       // to them, at once

private:
    void write();
    int coins = 0, tokens = 0;   // as shown
};
