#include "store/HeadStartPopup.h"

#include "heroes/SpecialPowerUpManager.h"
#include "hud/InGameRightPanel.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "store/StoreScreens.h"
#include "ui/Purchase.h"

#include <algorithm>

COMPONENT(HeadStartPopup);

void HeadStartPopup::setSource(bool headStart, bool megaHeadStart, bool scoreBooster) {
    fromHeadstart = headStart, fromMegaHeadstart = megaHeadStart, fromScoreBooster = scoreBooster;
}

namespace {

struct Booster {
    SpecialPowerUpTypes flight;   // none: double points
    const char *title, *picture, *bought, *reported, *toast;
};

const Booster& asked() {
    static constexpr Booster boosters[] = {
        {SpecialPowerUpTypes::HeadStart, "HeadstartPopup", "Headstart", "Store_HeadStart", "SPEED MODE",
         "Toast_Headstart"},
        {SpecialPowerUpTypes::MegaHeadStart, "MegaHeadstartPopup", "Megaheadstart", "Store_MegaHeadStart",
         "SUPER SPEED MODE", "Toast_Megaheadstart"},
        {SpecialPowerUpTypes::None, "ScoreBoosterPopup", "shop_Scorebooster", "Store_ScoreBooster", "SCORE BOOSTER",
         "Toast_Scorebooster"},
    };
    return boosters[HeadStartPopup::fromHeadstart ? 0 : HeadStartPopup::fromMegaHeadstart ? 1 : 2];
}

}   // namespace

int HeadStartPopup::price() const {
    const SpecialPowerUpSaveData& prices = SpecialPowerUpManager::instance->specialPowerUpData.data;
    const int price = fromHeadstart       ? prices.headStartPrice
                      : fromMegaHeadstart ? prices.megaHeadStartPrice
                                          : scoreBoosterPrice;
    return std::max(price, 0);
}

void HeadStartPopup::onEnable() {
    GameManager::instance->pauseGame(true, false, false);
    titleText->text = Globals::GetText(asked().title);
    image->sprite = asked().picture;
    coinText->text = std::to_string(price());
    const bool affordable = price() <= DataManager::instance->GetTotalCoins();
    coinText->object->parent()->get<Button>()->normalSprite = affordable ? "button_saffron" : "button_steel";
}

// Bought and used at once: the stock stays as it is.
void HeadStartPopup::BuyBtn() {
    const Booster& booster = asked();
    if (!buy({price()}, booster.bought)) return;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Single_Use", booster.reported, Flow::Sink, price(), Money::Coins,
                                               DataManager::instance->GetTotalCoins());
    CloseBtn();
    InGameRightPanel::instance->startBooster(booster.flight);
    Globals::Toast(booster.toast);
}

void HeadStartPopup::CloseBtn() {
    GameManager::instance->pauseGame(false, false, false);
    StoreScreens::instance->HideHeadstartPopup();
}
