// The display of a run, and what it offers at its start.
#include "ui/GUIManager.h"
#include "hud/InGameRightPanel.h"
#include "hud/MessagePopUps.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"

namespace {

// The counter pulses once, from the beginning.
void count(Label* label, int value) {
    if (!label) return;
    label->text = std::to_string(value);
    if (const auto pulse = label->get<Tween>()) pulse->replay();
}

}   // namespace

void GUIManager::setInGameScore(int score) {
    if (inGameScore) inGameScore->text = std::to_string(score);
}
void GUIManager::setInGameCoinCount(int coins) { count(inGameCoins, coins); }
void GUIManager::setInGameCurrencyCount(int currency) { count(inGameCurrency, currency); }

void GUIManager::ShowStartupPowerUp() {
    if (dataManager->getTutorialState() || !PlayerController::instance->isEnabled()) return hideStartButtons();
    if (!gameManager->isgamepaused) {
        const InGameRightPanel& column = *InGameRightPanel::instance;
        offer(inGameRightPanel_MegaHeadStart, column.megaHeadStartCount, dataManager->GetMegaHeadStartCount());
        offer(inGameRightPanel_HeadStart, column.headStartCount, dataManager->GetHeadStartCount());
        offer(inGameRightPanel_ScoreBooster, column.scoreBoostCount, dataManager->GetScoreBoosterCount());
        column.singleUsePowerGrid->reposition();
    }
    DisableInGameRightPanelItems();
    startTask(ShowInGameRightpanel());
}

void GUIManager::offer(Object* button, Label* label, int count) {
    show(button);
    if (label) label->text = count > 0 ? std::to_string(count) : Globals::GetText("Get");
}

// First the boosters for some seconds, then the power-ups. A pause stops the first clock and sets back the second.
Task GUIManager::ShowInGameRightpanel() {
    InGameRightPanel::instance->DisableAll();
    for (float shown = 0; shown < offerTime; shown += gameManager->_gamePaused ? 0 : frameTime()) co_await nextFrame();
    DisableSingleUseItems();
    gameManager->isgamepaused = true;

    for (float waited = 0; waited < pauseAfterOffer; waited = gameManager->_gamePaused ? 0 : waited + frameTime())
        co_await nextFrame();
    const PowerUpManager& powerUps = *PowerUpManager::instance;
    const bool isFree =
        powerUps.activePowerUp == PowerUpTypes::None && powerUps.activeSpecialPowerUp == SpecialPowerUpTypes::None;
    if (gameManager->gameActive && isFree && PlayerController::instance->isEnabled())
        InGameRightPanel::instance->enablePowerUps();
}

void GUIManager::DisableInGameRightPanelItems() { stopTask("ShowInGameRightpanel"); }

void GUIManager::DisableSingleUseItems() {
    for (Object* button : {inGameRightPanel_MegaHeadStart.get(), inGameRightPanel_HeadStart.get(),
                           inGameRightPanel_ScoreBooster.get(), inGameRightPanel_Hoverboard.get()})
        hideOnly(button);
}

// --- The daily word is complete ---

void GUIManager::waitforDailyChallengeCompletePanel() {
    FirebaseAnalyticsManager::SendAnalyticsEvent_DailyChallenge();
    startTask(dailyWordComplete());
}

Task GUIManager::dailyWordComplete() {
    co_await seconds(3);
    ShowDailyChallengeNotification();
    const auto notice = popUpDailyChallengeNotification;
    notice->DailyChallengeComplete_text->object->setActive(true);
    notice->DailyChallengeCurrentReward_Tex->sprite = CurrentDayReward();
    notice->DailyChallenge_CalenderIcon->setActive(false);
    for (Object* letter : notice->DailyChallengeGrid->child(std::size_t{0})->children()) letter->setActive(false);
}

std::string GUIManager::CurrentDayReward() {
    const int days = dataManager->GetTotalDaysForDailyChallenge();
    return days <= 0 ? "safe" : days < 4 ? "bag" : "safeBox_silver";
}
