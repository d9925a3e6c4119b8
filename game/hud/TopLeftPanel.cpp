#include "hud/TopLeftPanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "hud/InGameRightPanel.h"
#include "hud/LapPercentage.h"
#include "intro/PopUpSkipFTUE.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"

#include <algorithm>

COMPONENT(TopLeftPanel);

static constexpr int maxMultiplier = 30;   // twice as much while the score booster runs

void TopLeftPanel::onEnable() {
    instance = this;
    Timer_object->setActive(hasRing());
    rewardAnimation->setActive(false);
    showFillLevel();
    EnableBossfightExclusions(!GameManager::instance->isBossFightActive || isPanjaAttackActive);
    UpdatePanjaFill();
    offerToSkipTutorial();
}

// Each pickup gives its counter a pulse.
static void count(Label& counter, int number) {
    const std::string text = std::to_string(number);
    if (std::exchange(counter.text, text) != text) punchScale(counter.object, {0.3f, 0.3f, 0}, 0.2f);
}

void TopLeftPanel::showMultiplier() {
    const DataManager& data = *DataManager::instance;
    const bool doubled = data.scoreMult == 2;
    const int limit = doubled ? 2 * maxMultiplier : maxMultiplier;
    Multiplier->text =
        "x" + std::to_string(std::clamp(int(data.scoreMult * float(data.GetProgressionLevel() + 1)), 0, limit));
    const auto pulse = Multiplier->get<ScaleTween>();
    if (pulse->isEnabled() == doubled) return;
    pulse->resetToBeginning();
    pulse->setEnabled(doubled);
}

void TopLeftPanel::onFrame() {
    const DataManager& data = *DataManager::instance;
    const GameManager& game = *GameManager::instance;
    GUIManager::instance->pauseButton->setActive(game.gameActive && !game._gamePaused);   // not while it is counted in
    inGameScore->text = std::to_string(data.getScore(false));
    count(*inGameCoins, data.levelCoins);
    count(*inGameCurrency, data.levelCurrency);
    inGameCurrency->object->parent()->setActive(data.levelCurrency > 0);
    showMultiplier();

    Timer_object->setActive(hasRing());
    if (!ispowerupActive || game._gamePaused) return;
    currentTime += frameTime() / ActivePowerup_duration;
    Timer_bar->fillAmount = 1 - currentTime;
}

// --- The ring of the running power-up ---

void TopLeftPanel::Active_Powerup(const std::string& name, float duration) {
    powerup_icon->sprite = name;
    ActivePowerup_duration = std::max(duration, frameTime());
    currentTime = 0;
    Timer_bar->fillAmount = 1;
    ispowerupActive = true;
    InGameRightPanel::instance->DisableAll();
}

void TopLeftPanel::ActivateMatkiPowerup() {
    Active_Powerup("4xCoin", GameManager::instance->festivalsConfig.data.matkiData.flyDuration);
}

// --- The tutorial may be skipped, for a moment ---

void TopLeftPanel::offerToSkipTutorial() {
    const bool offered =
        GameManager::instance->showTutorial && Globals::RemoteNumber("SkipFTUE", 1) == 1 && skipFTUEOnce;
    skipFtueObject->setActive(offered);
    if (offered) sendLater(Globals::RemoteNumber("FTUESkipButtonTime", 3), "CloseSkipPopUp");
}

void TopLeftPanel::CloseSkipPopUp() { skipFtueObject->setActive(false); }

void TopLeftPanel::OnClick_SkipPopUp() {
    PopupManager::GetInstance()->ActivatePopUp<PopUpSkipFTUE>(Popup::SkipFTUE);
    GameManager::instance->pauseGame(true, false, false);
}

// --- Buttons ---

// After a crash there is nothing to pause: the revive offer is on its way.
void TopLeftPanel::OnButton_Pause() {
    if (PopupManager::GetInstance()->blocks() || !GameManager::instance->gameActive) return;
    GameManager::instance->pauseGame(true, true, false);
}

// However often he taps, he reads it once.
void TopLeftPanel::OnButton_Laps() {
    if (!PopupManager::GetInstance()->GetPopup<PopUpMissionNotification>()) LapPercentage::instance->ShowNotification();
}
