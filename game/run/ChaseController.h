#pragma once

#include "engine.h"
#include "stage/clip_player.h"

class ObstacleObject;
class PlayerController;
enum class GameOverType;

// The neighbour who runs behind the hero: out of sight while all goes well, close after a stumble.
class ChaseController : public Component {
public:
    STATIC(Ref<ChaseController>, instance);

    FIELD(Vector3, spawnPosition) = {-2.9f, -0.81f, 12.5f};
    FIELD(Vector3, spawnRotation) = {0, 200, 0};
    FIELD(Vector3, hiddenDistance) = {-0.9f, 0, -6.5f};   // both from the hero
    FIELD(Vector3, visibleDistance) = {-0.9f, 0, -1.6f};
    FIELD(Vector3, caughtDistance) = {-1.3f, 0, -0.3f};   // when the run has ended; or on the other side
    FIELD(float, moveSpeed) = 0.12f;                      // metres a frame
    FIELD(float, rotateSpeed) = 6;                        // degrees a frame
    FIELD(float, smoothMoveTime) = 0.08f;
    FIELD(float, previewDuration) = 2.4f;   // seconds in view after the start
    FIELD(float, visibleDuration) = 8;      // and after a stumble
    FIELD(Ref<Object>, Selvane_Stick);

    bool bGameOver = false;

    void onCreate() override;
    void onFrame() override;

    void startGame();
    void approach() { approachTime = gameTime(); }
    bool isVisible() const { return gameTime() < approachTime + visibleDuration; }
    void ResetApproachTime();
    void ApplyRunAnimation();
    void Snooze();
    void Wake();   // and shakes his stick
    void reset();
    void gameOver(GameOverType gameOverType, ObstacleObject* obstacle);
    void waitAtShore() { bGameOver = atShore = true; }   // the hero sinks
    void transitionHeight(float amount) { object->move({0, -amount, 0}); }

private:
    void gamePaused(bool paused);
    bool inView() const;
    void moveIntoView();
    void catchHero();
    void standOnGround();

    Ref<PlayerController> playerController;
    Ref<ClipPlayer> clips;
    double startTime = 0, approachTime = -1000;
    bool scolds = false, atShore = false;
};
