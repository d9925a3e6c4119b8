#pragma once

#include "stage/camera.h"

class PlayerController;
enum class GameOverType;

// Keeps the camera behind the hero.
class CameraController : public Component {
public:
    enum class CameraStates { Narrative, LevelBasedFollower, OffsetBasedFollower, Static };
    enum class CameraLevelTypes { Ground, Truck, Rocket };

    STATIC(Ref<CameraController>, instance);

    void onCreate() override;

    void SetReferences(PlayerController* player);
    void startGame(bool fromRestart);
    void gameOver(GameOverType gameOverType);
    void reset();
    void SetCamPositionForPeep();
    void SetState(CameraStates state);
    void shake();
    void stopShake();
    void SwitchMagicCamera(bool toggle);
    void PlayPanjaZoom();
    bool isInGameTransform() const;
    void transitionHeight(float amount);

    bool gameActive = false;
};
