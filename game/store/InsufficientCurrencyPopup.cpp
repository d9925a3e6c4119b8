#include "store/InsufficientCurrencyPopup.h"

#include "base/Globals.h"
#include "run/GameManager.h"
#include "store/CoinPacks.h"
#include "store/StoreScreens.h"
#include "ui/GUIManager.h"

COMPONENT(InsufficientCurrencyPopup);

void InsufficientCurrencyPopup::onEnable() {
    callbackTag = "InsufficientPopup";
    const bool coins = StoreScreens::instance->eInsufficientType == InsufficientType::Coins;
    labelPopupHeader->text = Globals::GetText(coins ? "Not_Enough_Soft_Currency" : "Not_Enough_Hard_Currency");
    labelInsufficientBy->text = std::to_string(StoreScreens::instance->iInsufficientBy) + " " +
                                Globals::GetText(coins ? "insufficient_coins" : "insufficient_tokens");
    const GUIState page = GUIManager::instance->guiState;
    toStore->setActive(StoreScreens::instance->bIsReviving || (page != GUIState::InGame && page != GUIState::Store));
    image->sprite = coins ? "coin" : "shop_revive";
    transTokens->setActive(!coins);
    (coins ? freeTokens : freeCoins)->object->setActive(false);
    (coins ? freeCoins : freeTokens)->show();
    if (coins) return CoinPacks::show(CoinItems);
    for (const auto& row : CoinItems) row->object->setActive(false);
}

void InsufficientCurrencyPopup::HideScreen() {
    StoreScreens::instance->HideInsufficientCurrencyPopup();
    if (StoreScreens::instance->bIsReviving) GameManager::instance->sRevivePanel_Show();
}

void InsufficientCurrencyPopup::OnButton_Store() {
    StoreScreens::instance->HideInsufficientCurrencyPopup();
    StoreScreens::instance->openStore(StorePanel::eStore::COINS);
}
