// The boss's bar, and what he leaves behind.
#include "hud/TopLeftPanel.h"
#include "boss/AIBrain.h"
#include "boss/BossFight.h"
#include "hud/NewBest.h"
#include "run/GameManager.h"
#include "world/LevelDesignHelper.h"

void TopLeftPanel::EnableBossfightExclusions(bool enable) {
    enableBossfightExclusions = enable;
    for (const auto& excluded : bossfightExclusionList) excluded->setActive(enable);
}

void TopLeftPanel::UpdatePanjaFill() {
    if (isPanjaAttackActive) return;
    const AIBrain& enemy = *GameManager::instance->enemy;
    const bool fights = GameManager::instance->isBossFightActive;
    panjaFillBar->object->setActive(fights);
    if (!fights) return;
    panjaFace->sprite = enemy.face;
    panjaFillTarget = float(enemy.health - enemy.currentHealth) / float(enemy.health);
    stopTask<&TopLeftPanel::PanjaFillUpdater>();
    startTask(PanjaFillUpdater());
}

Task TopLeftPanel::PanjaFillUpdater() {
    constexpr float fillTime = 0.5f;   // seconds for a hit
    const float speed = 1 / (float(GameManager::instance->enemy->health) * fillTime);
    if (panjaFillBar->value > panjaFillTarget) panjaFillBar->value = panjaFillTarget;
    while (panjaFillBar->value < panjaFillTarget) {
        const float step = GameManager::instance->_gamePaused ? 0 : speed * frameTime();
        panjaFillBar->value = moveTowards(panjaFillBar->value, panjaFillTarget, step);
        co_await nextFrame();
    }
    if (panjaFillTarget < 1) co_return;
    isPanjaAttackActive = true;
    panjaFillBar->object->setActive(false);
    BossFight::instance->PlayPanjaFightSequence();
}

void TopLeftPanel::ResetPanjaFill() {
    stopTask<&TopLeftPanel::PanjaFillUpdater>();
    panjaFillBar->object->setActive(false);
    panjaFillTarget = 0;
    isPanjaAttackActive = false;
}

// On the way out the player sees what he collects.
void TopLeftPanel::DispenseBossFightReward() {
    EnableBossfightExclusions(true);
    NewBest::cheer("UI_Victory");
    showReward(LevelDesignHelper::instance->levelDesign.grodokCanvasData.reward);
}

void TopLeftPanel::showReward(int coins) {
    rewardLabel->text = "+" + std::to_string(coins);
    rewardAnimation->setActive(true);
    callLater(2, [this] { rewardAnimation->setActive(false); });
}
