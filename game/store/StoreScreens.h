#pragma once

#include "store/StorePanel.h"

enum class GUIState;
enum class InsufficientType { Tokens, Coins };

// The ways into the store, out of it again, and to what is missing. Stands beside GUIManager.
class StoreScreens : public Component {
public:
    STATIC(Ref<StoreScreens>, instance);

    FIELD(Ref<Object>, revivePanel);   // stands for the revive offer in CallBack_Object
    Ref<Object> CallBack_Object;       // the page to which the store leads back
    bool isReviveUsed = false;         // the offer waits while the player looks for tokens

    // What the popup says is missing.
    InsufficientType eInsufficientType = InsufficientType::Coins;
    int iInsufficientBy = 0;
    bool bIsReviving = false;

    void onCreate() override { instance = this; }

    void ShowInsufficientCurrencyPopup(InsufficientType eType, int iInsufficientBy, bool isReviving);
    void HideInsufficientCurrencyPopup();
    void ShowHeadstartPopup();
    void HideHeadstartPopup();
    void openStore(StorePanel::eStore section, GUIState leadsBackTo);
    void GotoSpecificPanel();   // from the store back to where it was opened
};
