#include "store/InsufficientCurrencyPopup.h"

#include "run/GameManager.h"
#include "run/Globals.h"
#include "store/StoreScreens.h"

COMPONENT(InsufficientCurrencyPopup);

void InsufficientCurrencyPopup::onEnable() {
    callbackTag = "InsufficientPopup";
    const bool coins = StoreScreens::instance->eInsufficientType == InsufficientType::Coins;
    labelPopupHeader->text = Globals::GetText(coins ? "Not_Enough_Soft_Currency" : "Not_Enough_Hard_Currency");
    labelInsufficientBy->text = std::to_string(-StoreScreens::instance->iInsufficientBy);
    image->sprite = coins ? "coin" : "shop_revive";
}

void InsufficientCurrencyPopup::HideScreen() {
    StoreScreens::instance->HideInsufficientCurrencyPopup();
    if (std::exchange(StoreScreens::instance->bIsReviving, false)) GameManager::instance->ResetToRevive();
}
