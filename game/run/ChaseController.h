#pragma once

#include "engine.h"

class ObstacleObject;
enum class GameOverType;

// Runs behind the hero: out of sight while all goes well, close after a stumble.
class ChaseController : public Component {
public:
    STATIC(Ref<ChaseController>, instance);

    void onCreate() override;

    void startGame();
    void approach();
    bool isVisible() const;
    void ResetApproachTime();
    void ApplyRunAnimation();
    void Snooze();
    void reset();
    void gameOver(GameOverType gameOverType, ObstacleObject* obstacle);
    void transitionHeight(float amount);

    bool bGameOver = false;
};
