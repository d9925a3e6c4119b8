#include "hud/TopLeftPanel.h"

#include "boss/AIBrain.h"
#include "hud/InGameRightPanel.h"
#include "hud/LapPercentage.h"
#include "intro/PopUpSkipFTUE.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "ui/GUIManager.h"
#include "world/LevelDesignHelper.h"

#include <algorithm>

COMPONENT(TopLeftPanel);

static constexpr int maxMultiplier = 30;   // twice as much while the score booster runs

void TopLeftPanel::onEnable() {
    instance = this;
    Multiplier->get<ScaleTween>()->setEnabled(DataManager::instance->scoreMult == 2);
    Timer_object->setActive(ispowerupActive);
    rewardAnimation->setActive(false);
    fillHolder->setActive(false);
    EnableBossfightExclusions(!GameManager::instance->isBossFightActive);
    UpdatePanjaFill();
    offerToSkipTutorial();
}

void TopLeftPanel::onFrame() {
    const DataManager& data = *DataManager::instance;
    inGameScore->text = std::to_string(data.getScore(false));
    inGameCoins->text = std::to_string(data.levelCoins);
    inGameCurrency->text = std::to_string(data.levelCurrency);
    const int limit = data.scoreMult == 2 ? 2 * maxMultiplier : maxMultiplier;
    Multiplier->text =
        "x" + std::to_string(std::clamp(int(data.scoreMult * float(data.GetProgressionLevel() + 1)), 0, limit));

    Timer_object->setActive(ispowerupActive);
    if (!ispowerupActive || GameManager::instance->_gamePaused) return;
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

// --- The boss ---

void TopLeftPanel::EnableBossfightExclusions(bool enable) {
    enableBossfightExclusions = enable;
    for (const auto& excluded : bossfightExclusionList) excluded->setActive(enable);
}

void TopLeftPanel::UpdatePanjaFill() {
    if (isPanjaAttackActive) return;
    const auto enemy = GameManager::instance->enemy;
    const bool fights = GameManager::instance->isBossFightActive && enemy;
    panjaFillBar->object->setActive(fights);
    if (!fights) return;
    panjaFillTarget = (enemy->health - enemy->currentHealth) / enemy->health;
    startTask(PanjaFillUpdater());   // each hit brings one more, and all of them fill the bar
}

Task TopLeftPanel::PanjaFillUpdater() {
    while (panjaFillBar->value < panjaFillTarget) {
        if (!GameManager::instance->_gamePaused)
            panjaFillBar->value += frameTime() / GameManager::instance->enemy->health;
        co_await nextFrame();
    }
    panjaFillBar->value = panjaFillTarget;
    if (panjaFillTarget != 1) co_return;
    isPanjaAttackActive = true;
    GameManager::instance->PlayPanjaFightSequence();
    panjaFillBar->object->setActive(false);
    panjaFillTarget = 0;
}

void TopLeftPanel::DispenseBossFightReward() {
    GameManager& game = *GameManager::instance;
    showReward(LevelDesignHelper::instance->levelDesign.grodokCanvasData.reward);
    game.startTask(game.AddBossFightReward());
}

void TopLeftPanel::showReward(int coins) {
    rewardLabel->text = "+" + std::to_string(coins);
    rewardAnimation->setActive(true);
    callLater(2, [this] { rewardAnimation->setActive(false); });
}

// --- The tutorial may be skipped, for a moment ---

void TopLeftPanel::offerToSkipTutorial() {
    const bool offered =
        DataManager::instance->getTutorialState() && Globals::RemoteNumber("SkipFTUE", 1) == 1 && skipFTUEOnce;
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

void TopLeftPanel::OnButton_Laps() { LapPercentage::instance->ShowNotification(); }
