// The fight behind the gate: the boss floats before the hero and throws, until enough has come back at him.
#include "boss/AIBrain.h"
#include "base/Globals.h"
#include "base/Saved.h"
#include "boss/AIMotor.h"
#include "boss/EnemyProjectile.h"
#include "boss/EnemyVFXManager.h"
#include "hud/TopLeftPanel.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "world/AIAnimationController.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/LevelDesignHelper.h"

#include <algorithm>

namespace {

void play(SoundEffects sound) { AudioManager::instance->playSoundEffect(sound); }

Saved<bool> hasHitBack{"HasHitBossBack"};

// Who has only evaded so far would do so for ever.
void explainFight() {
    const PopupManager& popups = *PopupManager::GetInstance();   // where it may still wait for its turn
    if (hasHitBack || popups.GetPopup<PopUpMissionNotification>()) return;
    const bool colours = GameManager::instance->activeFestival == Festival::Holi;
    GUIManager::instance->ShowMissionNotification(Globals::GetText(colours ? "UI_Hit_Back_Colours" : "UI_Hit_Back"));
    popups.GetPopup<PopUpMissionNotification>()->picture->sprite = GameManager::instance->enemy->face;
}

void hitBack() {
    if (hasHitBack) return;
    hasHitBack = true;
    PopupManager::GetInstance()->ClosePopup<PopUpMissionNotification>();
}

}   // namespace

void AIBrain::BattleModeOn() {
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    activeState = AIStates::RunMidway;
    vFXManager->showAttachments(true);
    scaleTo(object, Vector3(bossfightScale), 0.6f, Ease::Overshoot);
}

void AIBrain::ReachedBattlePoint() {
    vFXManager->PlayLeviationEffect(true);
    animationController->TriggerBattleMode();
    AudioManager::instance->PlaySoundEffectWithDelay(SoundEffects::PortalEntrySfx, 0.15f);
    TopLeftPanel::instance->UpdatePanjaFill();
    activeState = AIStates::Battle;
    explainFight();
    patternDuration = enemyType == EnemyAIType::Brask ? 6 : 2.5f;
    if (enemyType == EnemyAIType::Grodok) play(SoundEffects::GrodokLaughterSfx);
}

void AIBrain::Attack() {
    if (!GameManager::instance->gameActive || currentHealth < 1) return;
    attackTimer += frameTime();
    if (attackTimer < patternDuration) return;
    attackTimer = 0;
    const GrodokAttackPattern& pattern = nextPattern();
    patternDuration = pattern.duration;
    animationController->TriggerAttackAllLanes();
    SpawnPattern(pattern);
}

// All of a node, then another node. The next fight goes on where this one ends.
const GrodokAttackPattern& AIBrain::nextPattern() {
    GrodokCanvasData& canvas = LevelDesignHelper::instance->levelDesign.grodokCanvasData;
    const auto node = [&]() -> GrodokAttackNodeData& { return canvas.nodes.at(std::size_t(activeNodeIndex)); };
    if (activeNodeIndex < 0) {
        activeNodeIndex = canvas.GetStartNode();
        internalIndex = 0;
    } else if (++internalIndex >= int(node().patterns.size())) {
        activeNodeIndex = node().GetNextNode();
        internalIndex = 0;
    }
    return node().patterns.at(std::size_t(internalIndex));
}

void AIBrain::SpawnPattern(const GrodokAttackPattern& pattern) {
    play(SoundEffects::GrodokAttackSfx);
    const std::array lanes{pattern.left, pattern.mid, pattern.right};
    int red = 0;
    for (int lane = -1; lane <= 1; ++lane) {
        const std::size_t index = std::size_t(lane + 1);
        if (lanes[index] == EnemyAttackTypes::None) continue;
        EnemyProjectile::Spawn(lanes[index])
            .SetUp(lane, motor->battlePoint - projectileBattlePointOffset, pattern.distance.at(index));
        vFXManager->PlayProjectileSpawnEffect(lane + 1);
        red += lanes[index] != EnemyAttackTypes::Green;
    }
    if (std::ranges::count(lanes, EnemyAttackTypes::Green) > 0) explainFight();
    startTask(stab(enemyType == EnemyAIType::Grodok ? red : std::min(red, 2)));
}

// What is thrown hits the road with a sound.
Task AIBrain::stab(int times) {
    const GameManager& game = *GameManager::instance;
    for (float time = 0; time < 0.9f; time += game._gamePaused || !game.gameActive ? 0 : frameTime())
        co_await nextFrame();
    while (times-- > 0) play(SoundEffects::StabbingSFX);
}

void AIBrain::TakeDamage() {
    vFXManager->PlayHitEffect(true);
    play(SoundEffects::GrodokHitSfx);
    if (currentHealth == 0) return;
    --currentHealth;
    hitBack();
    TopLeftPanel::instance->UpdatePanjaFill();
    animationController->TriggerHitReaction();
    if (currentHealth > 0) return;
    // The hero steers again when the finishing move has struck: until then nothing may come at him.
    GameManager::instance->bDisableControlsAfterCollision = true;
    PlayerController::instance->changeSlots(SlotPosition::Center, false);
    EnemyProjectile::burstAll();
}

// --- The finishing move, as the boss sees it ---

void AIBrain::PrepareForHit() { activeState = AIStates::PreHit; }

void AIBrain::FlyAway() {
    GameManager::instance->bDisableControlsAfterCollision = false;
    play(SoundEffects::FlyAwaySfx);
    vFXManager->PlayLeviationEffect(false);
    animationController->TriggerFlyAway();
    motor->launch(launchSpeed);
    activeState = AIStates::FlyAway;
}

void AIBrain::ReachedDeadPoint() {
    animationController->TriggerDeadState();
    activeState = AIStates::Dead;
    vFXManager->showAttachments(false);
    scaleTo(object, Vector3(1), 0);
}

// As good as new, and stronger.
void AIBrain::ReachedVisibleRange() {
    if (activeState != AIStates::Dead) return;
    play(SoundEffects::GrodokReviveSfx);
    animationController->TriggerRevive();
    vFXManager->ShowReviveEffect();
    activeState = AIStates::Stand;
    takeHealth();
}
