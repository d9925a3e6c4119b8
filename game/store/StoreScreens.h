#pragma once

#include "store/StorePanel.h"

enum class GUIState;
enum class InsufficientType { Tokens, Coins };

// The ways into the store, out of it again, and to what is missing. Stands beside GUIManager.
class StoreScreens : public Component {
public:
    STATIC(Ref<StoreScreens>, instance);

    // What the popup says is missing.
    InsufficientType eInsufficientType = InsufficientType::Coins;
    int iInsufficientBy = 0;
    bool bIsReviving = false;

    void onCreate() override { instance = this; }

    void ShowInsufficientCurrencyPopup(InsufficientType eType, int iInsufficientBy, bool isReviving);
    void HideInsufficientCurrencyPopup();
    void ShowHeadstartPopup();
    void HideHeadstartPopup();
    void openStore(StorePanel::eStore section);
};
