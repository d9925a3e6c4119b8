#pragma once

#include "engine.h"
#include "stage/animator.h"

// What figures on foot show of their moves: templates/machines/Enemy.json.
class AIAnimationController : public Component {
public:
    void onCreate() override { animator = get<Animator>(); }
    void onStart() override;

    void Strafe(bool right) { Trigger(right ? "RightStrafe" : "LeftStrafe"); }
    void Jump() { Trigger(randomInt(0, 100) < 51 ? "Jump2" : "Jump1"); }
    void TriggerSlide() { Trigger("Slide"); }
    void TriggerRun() { Trigger("Run"); }
    void TriggerTaunt() { Trigger("TurnToCamera"); }
    void TriggerTurnFront() { Trigger("TurnBack"); }
    void TriggerBattleMode() { Trigger("BattleMode"); }
    void TriggerAttackAllLanes() { Trigger("Attack1"); }
    void TriggerHitReaction() { Trigger("Damaged"); }
    void TriggerFlyAway() { Trigger("FlyAway"); }
    void TriggerDeadState() { Trigger("Dead"); }
    void TriggerRevive() { Trigger("Revive"); }
    void Trigger(std::string_view id) { animator->trigger(id); }

private:
    void GamePaused(bool paused) { animator->speed = paused ? 0 : 1; }

    Ref<Animator> animator;
};
