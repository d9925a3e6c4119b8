#include "hud/OfferPopUps.h"

#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "run/SpecialPowerUpManager.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(HeadStartPopup);
COMPONENT(InsufficientCurrencyPopup);
COMPONENT(FreePowerUpPopUp);
COMPONENT(PopUpSkipFTUE);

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
         "HEADSTART ACTIVATED"},
        {SpecialPowerUpTypes::MegaHeadStart, "MegaHeadstartPopup", "Megaheadstart", "Store_MegaHeadStart",
         "SUPER SPEED MODE", "MEGAHEADSTART ACTIVATED"},
        {SpecialPowerUpTypes::None, "ScoreBoosterPopup", "shop_Scorebooster", "Store_ScoreBooster", "SCORE BOOSTER",
         "SCOREBOOSTER ACTIVATED"},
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
    DataManager& data = *DataManager::instance;
    const int cost = price(), missing = cost - data.GetTotalCoins();
    if (missing > 0)
        return GUIManager::instance->ShowInsufficientCurrencyPopup(InsufficientType::Coins, missing, false);
    const Booster& booster = asked();
    data.adjustTotalCoins(-cost, booster.bought);
    data.SpentCoinOnShopping(cost);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Single_Use", booster.reported, Flow::Sink, cost, Money::Coins,
                                               data.GetTotalCoins());
    CloseBtn();
    InGameRightPanel::instance->startBooster(booster.flight);
    showToast(booster.toast);
}

void HeadStartPopup::CloseBtn() {
    GameManager::instance->pauseGame(false, false, false);
    GUIManager::instance->HideHeadstartPopup();
}

void InsufficientCurrencyPopup::onEnable() {
    callbackTag = "InsufficientPopup";
    const bool coins = GameManager::instance->eInsufficientType == InsufficientType::Coins;
    labelPopupHeader->text = Globals::GetText(coins ? "Not_Enough_Soft_Currency" : "Not_Enough_Hard_Currency");
    labelInsufficientBy->text = std::to_string(-GameManager::instance->iInsufficientBy);
    image->sprite = coins ? "coin" : "shop_revive";
}

void InsufficientCurrencyPopup::HideScreen() {
    GUIManager::instance->HideInsufficientCurrencyPopup();
    if (std::exchange(GameManager::instance->bIsReviving, false)) GameManager::instance->ResetToRevive();
}

void FreePowerUpPopUp::OnButton_Cancel() {
    PopupManager::GetInstance()->ClosePopup<FreePowerUpPopUp>();
    GameManager::instance->pauseGame(false, true, false);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Video_Freepowerup", "Cancel");
    FirebaseAnalyticsManager::SendAnalyticsEvent_FreePowerUp("Cancel", "None");
    GUIManager::instance->ShowStartupPowerUp();
}

void PopUpSkipFTUE::OnClick_No() {
    PopupManager::GetInstance()->ClosePopup<PopUpSkipFTUE>();
    GameManager::instance->pauseGame(false, true, false);
    TopLeftPanel::instance->CloseSkipPopUp();
}

void PopUpSkipFTUE::OnClick_Yes() {
    OnClick_No();
    GameManager::instance->showTutorial = false;
    DataManager::instance->setTutorialState(false);
    FirebaseAnalyticsManager::SendAnalyticEvent_tutorial_complete();
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(A_TutorialStage::Skip);
}
