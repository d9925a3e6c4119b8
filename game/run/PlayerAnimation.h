#pragma once

#include "engine.h"

namespace engine {
class Animator;
class ClipPlayer;
}   // namespace engine

// Turns the hero's moves into animation and sound.
class PlayerAnimation : public Component {
public:
    FIELD(bool, useStateMachine);   // else named clips: figures in menus
    FIELD(float, runTransitionTime);
    FIELD(int, highStuntCount) = 1;
    FIELD(int, lowStuntCount) = 1;
    FIELD(int, jumpCount) = 2;

    void init();
    void reset();
    void idle();
    void run();
    void setRunSpeed(float speed, float t);

    void strafe(bool right);
    void Flystrafe(bool right);
    void SFlystrafe(bool right);
    void Jump();
    void JumpFromSlide();
    void PerformHighStunt();
    void PerformLowStunt();
    void slide();
    void slideFromJump();
    void ReturnToRunState();

    void fly(bool on);
    void Sfly(bool on);
    void EnableHoverBoardMode(bool on);

    void PlayBackwardDeath();
    void DisableBackwardDeath();
    void PlayOnSpotDeath();
    void PlayOnWaterDrop();
    void DisableHoldOnCatch();
    void MoveToIdleFromCatch();
    void StartMatkiCrash();
    void Deflect();
    void TriggerPanjaAttackSequence();

    void ShadowOffset(float offset);
    void DisablePlayerShadow(bool on);   // true shows it
};
