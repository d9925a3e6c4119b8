#pragma once

#include "run/PowerUpTypes.h"
#include "sound/sound.h"
#include "stage/emitter.h"

class BikeDummy;
class CameraController;
class GameManager;
class InfiniteObjectGenerator;
class ObstacleObject;
class PlatformObject;
class PlayerAnimation;
class PowerUpManager;
enum class GameOverType;

enum class SlotPosition { Left = -1, Center, Right };
enum class AutoJumperType { None, Trampoline, SkateRamp };

// What the hero shows while he uses one variant of a special power-up.
struct SpecialPowerUpsRefData {
    FIELD(std::string, name);
    FIELD(SpecialPowerUpTypes, specialPowerUpType) = SpecialPowerUpTypes::None;
    FIELD(Ref<Object>, linkedObject);
    FIELD(Ref<Object>, linkedVFX);
};

// The hero on his bike. He stays near the origin: each frame he tells the generator how far he has ridden, and the
// track comes towards him. Aside, up and down he moves himself.
class PlayerController : public Component {
public:
    STATIC(Ref<PlayerController>, instance);

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;
    void onLateFrame() override;
    void onDestroy() override;

    // --- The life of a run ---

    FIELD(Ref<Object>, internalMeshObject);   // hidden outside a run, blinks inside it
    FIELD(int, maxCollisions);                // not 0: every hard hit ends the run

    void init();
    void reset();
    void startGame();
    void Run();
    void gameOver(GameOverType gameOverType, ObstacleObject* obstacle, bool showRevive);
    void SetStartUpPositionAndRotation();
    void SetPlayerRunAnimation();
    void StartIdleAnim();
    void EnableDisablePlayer(bool enable);
    void RegisterPauseEvent();
    void RemoveReferance();
    void gamePaused(bool paused);

    // --- Moves: PlayerController.moves.cpp ---

    FIELD(float, characterStrafeDamping) = 0.15f;
    FIELD(float, jumpHeight);   // launch speed
    FIELD(float, jumpDownwardForce);
    FIELD(float, gravity);
    FIELD(float, minHeightForSlide) = 3;
    FIELD(float, slideDuration);
    FIELD(float, hoverBoardJumpOffset) = 1.4f;
    FIELD(bool, autoJump);   // ramps throw him up without a protecting power-up

    void changeSlots(bool right);
    void changeSlots(SlotPosition targetSlot, bool animate);
    void jump(bool fromTrigger);
    void AutoJump(bool fromTrigger, float jumpVelocity, AutoJumperType jumperType);
    void slide();
    bool turn(bool rightTurn, bool fromInputManager);
    void transitionHeight(float amount);

    bool abovePlatform(bool aboveTurn) const;   // a turn, or else a slope
    float GetPlatformHeight() const;            // -1 without a platform
    bool inAir() const { return !onGround; }

    SlotPosition currentSlotPosition = SlotPosition::Center;
    Vector3 lerpStrafeVector{0, 0, 0};   // where he moves aside to
    bool isJumping = false;
    bool isFalling = false;
    bool isSliding = false;
    bool onGround = true;
    Quaternion targetRotation = noTurn;
    Event<bool> FlyStrafe;   // aside in the air; true: to the right

    // --- Speed ---

    FIELD(float, stumbleDuration);
    FIELD(float, stumbleSpeedDecrement);
    FIELD(float, powerUpBoostSpeedIncrease);
    FIELD(float, powerUpHeadStartSpeedIncrease);
    FIELD(float, powerUpMegaHeadStartSpeedIncrease);
    FIELD(float, flyingSpeed) = 13.8f;

    float forwardSpeed = 0;   // metres in this frame
    float totalMoveDistance = 0;
    float currentFlyingSpeed = 0;

    // --- Hits ---

    FIELD(int, Blink_Frequency) = 12;   // frames
    FIELD(int, Blink_Time) = 2;         // seconds
    FIELD(Ref<Object>, objStunStar);
    FIELD(Ref<Object>, waterSplash);

    bool stumbleOnCollision(Vector3 collisionNormal, const std::string& obstacleName);
    void obstacleCollision(Object* obstacle, Vector3 position);
    void ActivatePlayerBlink();
    void DeActivatePlayerBlink(int check);   // 1: and he is seen

    bool blinkPlayer = false;
    bool isStumbling = false;
    bool bDeathAnimatPlaying = false;

    // --- Bikes ---

    FIELD(std::vector<Ref<BikeDummy>>, bikes);
    FIELD(Ref<Object>, bikesHolder);         // of the hidden ones
    FIELD(Ref<Object>, bikeControlParent);   // of the one he rides

    Ref<BikeDummy> activeBike;
    void SwitchBike(int index);

    // --- Power-ups and flight: PlayerController.powers.cpp ---

    FIELD(std::vector<Ref<Object>>, powerUpEffectsList);   // by PowerUpTypes
    FIELD(std::vector<Ref<Emitter>>, particleSystemsForVFX);
    FIELD(Ref<Object>, coinMagnetTrigger);
    FIELD(Ref<Object>, _HoverBoard);
    FIELD(Ref<Object>, _Santa);
    FIELD(std::vector<SpecialPowerUpsRefData>, hoverBoardRefs);
    FIELD(std::vector<SpecialPowerUpsRefData>, headStartRefs);
    FIELD(std::vector<SpecialPowerUpsRefData>, megaHeadStartRefs);
    FIELD(float, ElevatedHeight) = 21;
    FIELD(float, Tobrin_AscendSpeed) = 10;
    FIELD(float, Vertical_Position) = -0.81f;

    bool dronesActive = false;
    bool IsHoverboardActive = false;

    void coinCollected();
    void activatePowerUp(PowerUpTypes powerUpType, bool activate);
    void ActivateSpecialPowerUp(SpecialPowerUpTypes powerUpType, bool activate, bool showTransition);
    void ActivateHoverBoard(bool active);
    void ShowTransition();
    void UpdateColliderWhenPowerupActivated();
    void ResetColliderWhenPowerupDeactivated();
    void ActivateDrones(bool active);
    void ActivateSleigh(bool active);
    void ResetFly();
    void ActivateBlobShadow(bool visible);
    void RemoveCoinsFromTobrin();
    void ResetParticles();

    // --- The boss's finish ---

    FIELD(float, panjaAttackmodeSpeed) = 16;
    FIELD(float, slowDownSpeed) = 4;
    bool panjaAttackMode = false;
    bool slowDownWorld = false;

    Ref<PlayerAnimation> playerAnimation;
};
