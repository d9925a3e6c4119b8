#include "store/InsufficientCurrencyPopup.h"

#include "ads/PromotionalPopupManager.h"
#include "base/Balances.h"
#include "base/DataManager.h"
#include "base/Globals.h"
#include "plugins/online/PricingPlugin.h"
#include "run/GameManager.h"
#include "store/CoinPacks.h"
#include "store/StoreScreens.h"
#include "ui/GUIManager.h"

COMPONENT(InsufficientCurrencyPopup);

void InsufficientCurrencyPopup::onEnable() {
    callbackTag = "InsufficientPopup";
    const bool coins = StoreScreens::instance->eInsufficientType == InsufficientType::Coins;
    wanted.currency = coins ? Money::Coins : Money::Tokens;
    wanted.amount = balanceOf(wanted.currency) + StoreScreens::instance->iInsufficientBy;
    Balances::onChange.add(this, &InsufficientCurrencyPopup::showMissing);
    labelPopupHeader->text = Globals::GetText(coins ? "Not_Enough_Soft_Currency" : "Not_Enough_Hard_Currency");
    const GUIState page = GUIManager::instance->guiState;
    toStore->setActive(StoreScreens::instance->bIsReviving || (page != GUIState::InGame && page != GUIState::Store));
    image->sprite = coins ? "coin" : "shop_revive";
    transTokens->setActive(!coins);
    (coins ? freeTokens : freeCoins)->object->setActive(false);
    for (const auto& row : CoinItems) row->object->setActive(false);
    showMissing();
}

// The coins for a video may take the place of a pack: the price table numbers them from the largest on.
void InsufficientCurrencyPopup::showCoinPacks() {
    CoinPacks::show(CoinItems);
    const auto video = PricingPlugin::GetItem("AD_OF_COINS");
    const auto instead = parseNumber<std::int32_t>(video ? video->Extra_1() : "").value_or(-1);
    if (freeCoins->object->isActive() && instead >= 0 && instead < int(CoinItems.size()))
        CoinItems[CoinItems.size() - 1 - std::size_t(instead)]->object->setActive(false);
}

// As soon as the player can pay, it leads back to what was too dear.
void InsufficientCurrencyPopup::showMissing() {
    const int missing = wanted.amount - balanceOf(wanted.currency);
    if (missing <= 0) return HideScreen();
    StoreScreens::instance->iInsufficientBy = missing;   // another popup may cover this one for a while
    labelInsufficientBy->text =
        std::to_string(missing) + " " +
        Globals::GetText(wanted.currency == Money::Coins ? "insufficient_coins" : "insufficient_tokens");
    (wanted.currency == Money::Coins ? freeCoins : freeTokens)->show();
    if (wanted.currency == Money::Coins) showCoinPacks();
}

void InsufficientCurrencyPopup::HideScreen() {
    StoreScreens::instance->HideInsufficientCurrencyPopup();
    if (StoreScreens::instance->bIsReviving) GameManager::instance->sRevivePanel_Show();
}

// An offer that was too dear doesn't stand before the store: it is there, too.
void InsufficientCurrencyPopup::OnButton_Store() {
    PromotionalPopupManager::instance->hideOffers();
    StoreScreens::instance->HideInsufficientCurrencyPopup();
    StoreScreens::instance->openStore(StorePanel::eStore::COINS);
}
