#include "hud/OfferPopUps.h"

#include "hud/TopLeftPanel.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "ui/GUIManager.h"

COMPONENT(HeadStartPopup);
COMPONENT(InsufficientCurrencyPopup);
COMPONENT(FreePowerUpPopUp);
COMPONENT(PopUpSkipFTUE);

void HeadStartPopup::setSource(bool headStart, bool megaHeadStart, bool scoreBooster) {
    fromHeadstart = headStart, fromMegaHeadstart = megaHeadStart, fromScoreBooster = scoreBooster;
}

void HeadStartPopup::onEnable() {
    GameManager::instance->pauseGame(true, false, false);
    titleText->text = Globals::GetText(fromHeadstart       ? "HeadstartPopup"
                                       : fromMegaHeadstart ? "MegaHeadstartPopup"
                                                           : "ScoreBoosterPopup");
    image->sprite = fromHeadstart ? "Headstart" : fromMegaHeadstart ? "Megaheadstart" : "shop_Scorebooster";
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
