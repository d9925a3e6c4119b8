#pragma once

#include "stage/clip_player.h"

class ObstacleObject;
class PlayerController;
enum class GameOverType;

// The neighbour who runs behind the hero: out of sight while all goes well, close after a stumble.
class ChaseController : public Component {
public:
    STATIC(Ref<ChaseController>, instance);

    FIELD(Vector3, spawnPosition);
    FIELD(Vector3, spawnRotation);
    FIELD(Vector3, hiddenDistance);   // both from the hero
    FIELD(Vector3, visibleDistance);
    FIELD(Vector3, caughtDistance) = {-0.1f, 0, -1.6f};   // when the run has ended; or on the other side
    FIELD(float, moveSpeed);                              // metres a frame
    FIELD(float, rotateSpeed);                            // degrees a frame
    FIELD(float, smoothMoveTime);
    FIELD(float, previewDuration);   // seconds in view after the start
    FIELD(float, visibleDuration);   // and after a stumble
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
    void transitionHeight(float amount) { object->move({0, -amount, 0}); }

private:
    void gamePaused(bool paused);
    bool inView() const;
    void moveIntoView();
    void catchHero();
    bool isFree(Vector3 place) const;
    void standOnGround();

    Ref<PlayerController> playerController;
    Ref<ClipPlayer> clips;
    double startTime = 0, approachTime = -1000;
    bool scolds = false;
};
