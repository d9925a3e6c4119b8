#pragma once

#include "engine.h"
#include "stage/animator.h"
#include "stage/clip_player.h"
#include "stage/model.h"
#include "world/ShuffleData.h"

enum class SoundEffects;

// Turns the hero's moves into animation and sound.
class PlayerAnimation : public Component {
public:
    FIELD(bool, useStateMachine) = true;      // else a figure that plays named clips
    FIELD(float, runTransitionTime) = 0.1f;   // seconds from a slide back to riding
    FIELD(int, highStuntCount) = 1;
    FIELD(int, lowStuntCount) = 1;
    FIELD(int, jumpCount) = 2;

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

    void reset();
    void idle();   // clips only
    void run();
    void setRunSpeed(float speed, float t);

    void strafe(bool right);
    void Flystrafe(bool right);
    void SFlystrafe(bool right);
    void Jump();
    void JumpFromSlide();
    void PerformHighStunt();
    void PerformLowStunt();
    void Stumble() { animator->trigger("Stumble"); }
    void slide();
    void slideFromJump();
    void ReturnToRunState();
    MESSAGE(PlayBikeLoopSFX)();   // the wheels purr

    void fly(bool on) { animator->set("Fly", on); }
    void Sfly(bool on) { animator->set("SFly", on); }
    void EnableHoverBoardMode(bool on) { animator->set("OnSkateBoard", on); }

    void PlayBackwardDeath();
    void DisableBackwardDeath() { animator->set("BackwardDeath", false); }
    void PlayTumble();
    void PlayOnSpotDeath();
    void PlayOnWaterDrop();
    void DisableHoldOnCatch() { animator->set("HoldonCatch", false); }
    void MoveToIdleFromCatch();
    MESSAGE(PeepEntry)();   // he comes into the picture, looks round at the player and waits
    MESSAGE(PeepExit)();
    void StartMatkiCrash() { animator->trigger("MatkiCrash"); }
    void Deflect();
    void TurnFront() { animator->set("bTurnFront", true); }
    void StartWickedAnimation();
    void TriggerPanjaAttackSequence() { animator->trigger("PanjaAttack"); }
    bool strikes() { return animator->state() == "PanjaAttack"; }   // above the road

    void ShadowOffset(float offset);     // 0.9: on the ground; 100: none
    void ShadowFloor(float height);      // of the ground below him, above the road
    void Shine(float strength);          // a rim of light, 0 to 1
    void DisablePlayerShadow(bool on);   // true: it is seen

private:
    void onPauseGame(bool paused);
    void jump(bool withSwing);
    void begin(std::string_view move);
    void playInRun(std::initializer_list<SoundEffects> sounds);
    void die();
    Task playOnce(std::string name);
    void splash();

    Ref<Animator> animator;
    Ref<ClipPlayer> clips;
    std::vector<Ref<Model>> models;
    std::vector<float> glows;   // their own
    ShuffleData highStuntIndices, lowStuntIndices, jumpIndices;
};
