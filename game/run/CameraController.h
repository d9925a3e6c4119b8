#pragma once

#include "engine.h"
#include "stage/animator.h"
#include "stage/camera.h"

class PlayerController;
enum class GameOverType;

enum class CameraStates { Narrative, LevelBasedFollower, OffsetBasedFollower, Static };
enum class CameraLevelTypes { Ground, Truck, Rocket };

// A height that the camera keeps while the hero rides on the road, or on roofs. All in the world's heights.
struct CameraLevel {
    FIELD(std::string, name);
    FIELD(float, triggerUpHeight);
    FIELD(float, triggerDownHeight);
    FIELD(float, floorHeight);   // of the road, of the roofs
    FIELD(float, targetHeight);
};

struct CameraMode {
    FIELD(std::string, name);
    FIELD(CameraStates, defaultCameraType) = CameraStates::LevelBasedFollower;
    FIELD(Vector3, positionOffset);
    FIELD(Vector3, rotationOffset);
    FIELD(Vector3, lookAtOffset);
    FIELD(bool, lookAtPlayer);
};

// Keeps the camera behind the hero: calm over the road, higher over roofs, close in flight.
class CameraController : public Component {
public:
    STATIC(Ref<CameraController>, instance);

    FIELD(Vector3, inGamePosition) = {0, 2.99f, 5.3f};
    FIELD(Vector3, inGameRotation) = {13, 0, 0};
    FIELD(float, defaultCameraHeight) = 2.99f;
    FIELD(std::vector<CameraLevel>, levels);   // by CameraLevelTypes
    FIELD(std::vector<CameraMode>, cameraModes);
    FIELD(float, rotationSpeed) = 7;
    FIELD(float, followSpeed) = 7;
    FIELD(float, asideHold) = 0.1f;   // so much more of it for each square metre aside
    FIELD(float, flightFollowSpeed) = 20;
    FIELD(float, headroom) = 2.1f;      // metres that it stays above his feet, however high he leaps
    FIELD(float, speedView) = 7;        // so many degrees more are seen at full speed,
    FIELD(float, rushView) = 12;        // and while he rushes ahead
    FIELD(float, shakeIntensity) = 1;   // degrees
    FIELD(float, shakeDuration) = 0.35f;
    FIELD(Ref<Camera>, defaultCamera);
    FIELD(Ref<Camera>, specialCamera);   // behind the portal
    FIELD(Ref<Animator>, specialCamAnimator);
    FIELD(Ref<Object>, galaxy);

    bool gameActive = false;
    int ActiveMode = 0;

    void onCreate() override;
    void onLateFrame() override;

    void SetReferences(PlayerController* player);
    void startGame(bool fromRestart);
    void gameOver(GameOverType gameOverType);
    void reset();
    void SetCamPositionForPeep();
    void SetState(CameraStates state) { activeState = state; }
    void shake();
    void stopShake() { shakeLeft = 0; }
    void SwitchMagicCamera(bool toggle);
    void PlayPanjaZoom();
    bool isInGameTransform() const;   // coins may fly to the counter
    void transitionHeight(float amount);

private:
    void gamePaused(bool paused);
    bool flies() const;
    bool followsFlight() const;   // until he is down
    void identifyState();
    void identifyLevel();
    Quaternion heading() const;
    Vector3 place() const;
    float levelHeight() const;
    float swiftness() const;
    void turnTowardsTarget();
    void widenView();
    void follow();
    void lookThroughTheTown();
    void shakeOn();

    Ref<PlayerController> playerController;
    CameraStates activeState = CameraStates::OffsetBasedFollower;
    CameraLevelTypes activeLevel = CameraLevelTypes::Ground;
    Vector3 startPosition{0, 0, 0}, targetPosition{0, 0, 0};
    Quaternion startRotation = noTurn, targetRotation = noTurn;
    float moveSpeed = 5;
    float usualView = 0;                          // degrees
    float usualNearest = 0, usualClearance = 0;   // metres
    float sleighRoom = 0;                         // the share of the step back that a whole sleigh needs
    float shakeLeft = 0;                          // seconds
};
