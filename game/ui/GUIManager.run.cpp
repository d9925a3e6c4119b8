// Which buttons a ride shows, and when: first boosters for some seconds, then the stock of InGameRightPanel.
#include "ui/GUIManager.h"
#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/Globals.h"
#include "hud/InGameRightPanel.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "store/StoreData.h"
#include "ui/VideoOffer.h"
#include "world/InfiniteObjectGenerator.h"

void GUIManager::ShowStartupPowerUp() {
    if (DataManager::instance->getTutorialState() || !PlayerController::instance->isEnabled() ||
        InfiniteObjectGenerator::beginsAtBoss())
        return DisableSingleUseItems();
    boostersOffered = !GameManager::instance->isgamepaused;
    offerBoosters();
    restartTask(ShowInGameRightpanel());
}

// Those that the player has, or can have for coins or a video.
void GUIManager::offerBoosters() {
    if (!boostersOffered) return;
    const auto offer = [](Object& button, Label& label, StoreRow booster) {
        const int count = StoreData::instance->stock(booster), cost = StoreData::instance->row(booster).cost;
        button.setActive(count > 0 || cost <= DataManager::instance->GetTotalCoins() ||
                         hasVideo(AdMonetizationVariables::INSUFFICIENT_HEADSTART));
        label.text = count > 0 ? std::to_string(count) : Globals::GetText("Get");
    };
    const InGameRightPanel& column = *InGameRightPanel::instance;
    offer(*inGameRightPanel_MegaHeadStart, *column.megaHeadStartCount, StoreRow::MegaHeadStart);
    offer(*inGameRightPanel_HeadStart, *column.headStartCount, StoreRow::HeadStart);
    offer(*inGameRightPanel_ScoreBooster, *column.scoreBoostCount, StoreRow::ScoreBooster);
    column.singleUsePowerGrid->reposition();
}

// A pause stops the boosters' clock, and sets back that of the stock.
Task GUIManager::ShowInGameRightpanel() {
    InGameRightPanel::instance->DisableAll();
    for (float shown = 0; shown < offerTime; shown += GameManager::instance->_gamePaused ? 0 : frameTime())
        co_await nextFrame();
    DisableSingleUseItems();
    GameManager::instance->isgamepaused = true;

    for (float waited = 0; waited < pauseAfterOffer;
         waited = GameManager::instance->_gamePaused ? 0 : waited + frameTime())
        co_await nextFrame();
    InGameRightPanel::instance->enablePowerUps();
}

void GUIManager::countRideButtons() {
    GameManager::instance->isgamepaused ? InGameRightPanel::instance->enablePowerUps() : offerBoosters();
}

void GUIManager::DisableInGameRightPanelItems() { stopTask<&GUIManager::ShowInGameRightpanel>(); }

void GUIManager::DisableSingleUseItems() {
    boostersOffered = false;
    for (const Ref<Object>& button : {inGameRightPanel_MegaHeadStart, inGameRightPanel_HeadStart,
                                      inGameRightPanel_ScoreBooster, inGameRightPanel_Hoverboard})
        button->setActive(false);
}

void GUIManager::hideRideButtons() {
    DisableSingleUseItems();
    InGameRightPanel::instance->DisableAll();
}
