#pragma once

#include "base/PowerUpTypes.h"
#include "stage/emitter.h"
#include "world/DistanceValueList.h"

class BikeDummy;
class GameManager;
class InfiniteObjectGenerator;
class ObstacleObject;
class PlatformObject;
class PlayerAnimation;
class PowerUpManager;
class Weight;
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
    STATIC(Event<>, onLaneChange);

    // --- The life of a run: PlayerController.cpp ---

    FIELD(Ref<Object>, internalMeshObject);   // hidden outside a run, blinks inside it
    FIELD(int, maxCollisions);                // not 0: every hard hit ends the run

    Ref<GameManager> gameManager;
    Ref<InfiniteObjectGenerator> infiniteObjectGenerator;
    Ref<PowerUpManager> powerUpManager;
    Ref<PlayerAnimation> playerAnimation;
    Ref<Weight> weight;

    void onCreate() override;
    void onFrame() override;
    void onLateFrame() override;

    void init();    // once, when he is new
    void reset();   // before each run
    void startGame() { setEnabled(true); }
    void gameOver(GameOverType gameOverType, ObstacleObject* obstacle, bool showRevive);
    void SetStartUpPositionAndRotation();
    void SetPlayerRunAnimation();
    void Run() { SetPlayerRunAnimation(); }
    void EnableDisablePlayer(bool enable);
    void gamePaused(bool paused);

    // --- Speed ---

    FIELD(DistanceValueList, forwardSpeeds);
    FIELD(float, stumbleSpeedDecrement) = 3;
    FIELD(float, powerUpBoostSpeedIncrease) = 8;
    FIELD(float, powerUpHeadStartSpeedIncrease) = 55;
    FIELD(float, powerUpMegaHeadStartSpeedIncrease) = 60;
    FIELD(float, boostGrip) = 240;   // metres a second that a power-up adds or takes back within a second
    FIELD(float, flyingSpeed) = 18;
    FIELD(float, panjaAttackmodeSpeed) = 16;
    FIELD(float, slowDownSpeed) = 4;
    FIELD(float, lessonSpeed) = 1;        // while the first lesson waits for him
    FIELD(float, crashPause) = 0.12f;     // seconds that all stands still after a crash
    FIELD(float, crashRecovery) = 1.5f;   // and until he is as fast again

    float forwardSpeed = 0;   // metres in this frame
    float minForwardSpeed = 0, maxForwardSpeed = 0;
    float totalMoveDistance = 0;
    float currentFlyingSpeed = 0;
    float boost = 0;                // what a power-up adds now
    bool panjaAttackMode = false;   // the boss's finish: he storms ahead
    bool slowDownWorld = false;

    // --- Moves: PlayerController.moves.cpp ---

    FIELD(float, characterStrafeDamping) = 0.15f;
    FIELD(float, jumpHeight) = 10.12f;   // launch speed
    FIELD(float, jumpDownwardForce) = 30;
    FIELD(float, gravity);   // below 0 on the road, 0 in flight
    FIELD(float, hoverBoardJumpOffset) = 1.4f;
    FIELD(bool, autoJump);   // launchers throw him up without a protecting power-up
    FIELD(float, rocketFallSpeed) = 0.8f;
    FIELD(float, slideDuration) = 0.65f;
    FIELD(float, earlySlide) = 0.4f;       // seconds that a swipe downward waits for the end of a slide
    FIELD(float, minHeightForSlide) = 4;   // in the air, from the ground to his chest
    FIELD(Vector3, downCastOrigin) = {0, 1.4f, 0};
    FIELD(float, hitMargin) = 0.1f;
    FIELD(Ref<Emitter>, ridingDust);
    FIELD(Ref<Emitter>, headwind);   // from 20 m/s on
    FIELD(Ref<Emitter>, onSlideParticleSystem);
    FIELD(Ref<Emitter>, groundCollisionParticleSystem);

    SlotPosition currentSlotPosition = SlotPosition::Center;
    Vector3 targetPosition{0, 0, 0};     // of his lane
    Vector3 lerpStrafeVector{0, 0, 0};   // where he moves aside to in this frame
    bool onGround = true;
    bool isJumping = false;
    bool isThrown = false;   // up by a trampoline or a ramp
    bool isSliding = false;
    Event<bool> FlyStrafe;   // aside in the air; true: to the right

    void changeSlots(bool right);
    void changeSlots(SlotPosition targetSlot, bool animate);
    void jump(bool fromTrigger);
    void AutoJump(bool fromTrigger, float jumpVelocity, AutoJumperType jumperType);
    void slide();
    void transitionHeight(float amount);

    bool abovePlatform(bool aboveTurn) const;   // a turn, or else a slope
    float GetPlatformHeight() const;            // -1 without a platform
    bool inAir() const { return !onGround; }
    bool rushes() const;   // too fast for obstacles to matter

    // --- Turns and curves: PlayerController.turns.cpp ---

    FIELD(bool, restrictTurns);
    FIELD(bool, restrictTurnsToTurnTrigger);
    FIELD(bool, autoTurn);
    FIELD(float, turnGracePeriod) = 0.3f;
    FIELD(float, simultaneousTurnPreventionTime) = 1.5f;
    FIELD(float, slowRotationSpeed) = 2;   // degrees a frame
    FIELD(float, fastRotationSpeed) = 8;

    Quaternion targetRotation = noTurn;

    bool turn(bool rightTurn, bool fromInputManager);

    // --- Hits: PlayerController.hits.cpp ---

    FIELD(float, stumbleDuration) = 1.2f;
    FIELD(int, Blink_Frequency) = 6;   // frames from one pulse of light to the next, at the end
    FIELD(int, Blink_Time) = 2;        // seconds
    FIELD(Ref<Emitter>, collisionParticleSystem);
    FIELD(Ref<Object>, objStunStar);
    FIELD(Ref<Object>, waterSplash);
    FIELD(float, recoil) = 1;   // metres that the last crash throws him back

    bool blinkPlayer = false;
    bool isStumbling = false;
    bool bDeathAnimatPlaying = false;

    bool stumbleOnCollision(Vector3 collisionNormal, const std::string& obstacleName);
    void loseSpeed();
    void setOff() { sinceCrash = crashPause + 0.3f * crashRecovery; }   // as fast as he came out of his lane
    bool isDazed() const { return sinceCrash < 0.5f; }   // what stands beside the obstacle belongs to the same blow
    void fall();
    void fallTo(Vector3 place);   // into the lane there
    void getUp() { bDeathAnimatPlaying = false, thrownBack = 0; }
    void obstacleCollision(const ObstacleObject& obstacle);
    void seeStars();
    void ActivatePlayerBlink();
    void DeActivatePlayerBlink(int check);   // 1: and he is seen

    // --- Bikes ---

    FIELD(std::vector<Ref<BikeDummy>>, bikes);
    FIELD(Ref<Object>, bikesHolder);         // of the hidden ones
    FIELD(Ref<Object>, bikeControlParent);   // of the one he rides

    Ref<BikeDummy> activeBike;
    void SwitchBike(int index);

    // --- Power-ups and flight: PlayerController.powers.cpp ---

    FIELD(std::vector<Ref<Object>>, powerUpEffectsList);   // by PowerUpTypes
    FIELD(std::vector<Ref<Emitter>>, particleSystemsForVFX);
    FIELD(Ref<Emitter>, coinCollectionParticleSystem);
    FIELD(Ref<Emitter>, doubleCoinParticleSystem);
    FIELD(Ref<Emitter>, invinciblityParticleSystem);
    FIELD(Ref<Object>, coinMagnetTrigger);
    FIELD(Ref<Object>, _HoverBoard);
    FIELD(Ref<Object>, _Santa);
    FIELD(Ref<Object>, flyingPot);
    FIELD(std::vector<SpecialPowerUpsRefData>, hoverBoardRefs);
    FIELD(std::vector<SpecialPowerUpsRefData>, headStartRefs);
    FIELD(std::vector<SpecialPowerUpsRefData>, megaHeadStartRefs);
    FIELD(float, ElevatedHeight) = 21;
    FIELD(float, Tobrin_AscendSpeed) = 2.5f;
    FIELD(float, Vertical_Position) = -0.81f;

    bool dronesActive = false;   // he flies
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
    void ActivateTobrinFlightMode(bool active);
    void ResetFly();
    void ActivateBlobShadow(bool visible);
    void ResetParticles();

private:
    void setForwardSpeed();
    float regainedSpeed();
    float extraSpeed(float usual) const;
    void countDistance();

    void lookDown();
    float moveOnGround();
    float moveInAir();
    float stepJump();
    bool fallsFast() const;
    float sink();
    float landOn(float floor, float rise);
    void moveAside();
    void land();
    Task showLanding();
    bool mayJump(bool fromTrigger) const;
    void launch(float speed);
    void stepSlide();
    void stopSlide(bool force);
    void setBodySize(bool low);
    void fly(bool on);
    void holdFlightHeight();

    bool turnsByHimself() const;
    bool wasToldToTurn() const;
    void takeTurn(bool right);
    void updateTargetPosition(float yaw);
    void checkForCurvedPlatform();
    void followTheCurve();
    void lookAlong(Vector3 direction);
    Vector3 getCurvePoint(float distance, bool updateMapIndex);
    void faceTargetRotation();

    void blink();

    Vector3 startPosition{0, 0, 0};
    Quaternion startRotation = noTurn;

    Ref<PlatformObject> platformObject;   // the one below him
    float groundHeight = 0;
    bool onSlope = false;
    float hitDistance = 0;   // from his chest to the ground; 0 without one
    float jumpSpeed = 0;
    bool isJumpPending = false;            // the jump has not left the ground yet
    bool wasOnGround = false;              // in the last frame, or close above it
    float climbSpeed = 0, fallSpeed = 0;   // after a flight
    Vector3 strafeSpeed{0, 0, 0};
    float slideLeft = 0, slideWaits = 0, stumbleLeft = 0;   // seconds; a pause stops them with all else
    float sinceCrash = 100;
    float thrownBack = 0;                  // metres
    float blinkTime = 0, blinkPhase = 0;   // seconds; pulses

    double turnRequestTime = 0, turnTime = 0;
    bool turnRightRequest = false;
    Vector3 turnOffset{0, 0, 0}, curveOffset{0, 0, 0};
    float curveTime = -1, curveMoveDistance = 0;   // -1: not on a curve, else how much of it is done
    int curveDistanceMapIndex = 0;
    bool followCurve = false;
};
