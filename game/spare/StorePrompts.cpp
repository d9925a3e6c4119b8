#include "spare/StorePrompts.h"

#include "run/GameManager.h"
#include "store/StoreScreens.h"
#include "ui/GUIManager.h"

COMPONENT(popUpAction);
COMPONENT(BuyCoinsPopUp);
COMPONENT(RevivePopUp);

void popUpAction::Yes_btn() {
    _Click = _clikListener;
    if (No_Go) No_Go->setActiveWithChildren(false);
    No_btn();
}

void popUpAction::No_btn() {
    if (popup_GO) popup_GO->setActiveWithChildren(false);
}

void BuyCoinsPopUp::OnButton_Yes() { StoreScreens::instance->openStore(StorePanel::eStore::COINS); }

void RevivePopUp::OnButton_Yes() {
    GUIManager::instance->ToggleRevivePanel(false);
    GameManager::instance->isReviveUsed = true;
    StoreScreens::instance->openStore(StorePanel::eStore::COINS);
}

void RevivePopUp::OnButton_No() {
    GUIManager::instance->ToggleRevivePanel(false);
    GameManager::instance->ResetToRevive();
}
