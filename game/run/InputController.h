#pragma once

#include "engine.h"
#include "widgets/touch.h"

class PlayerController;

// Makes swipes into moves of the hero: one finger, at most one move per touch.
class InputController : public Component {
public:
    STATIC(Ref<InputController>, instance);

    FIELD(bool, swipeToChangeSlots) = true;   // else every swipe aside is a turn
    FIELD(float, earlyJump) = 0.12f;          // seconds that a swipe upward waits for him to land

    void onCreate() override;
    void onFrame() override;

    void startGame();
    void gameOver() { setEnabled(false); }

private:
    bool isTap(const Finger& finger) const;
    void begin(const Finger& finger);
    void follow(Vector2 way);
    void jump();
    void slide();

    Ref<PlayerController> playerController;
    Vector2 swipeDistance;   // from here on it counts
    Vector2 touchStartPosition;
    int touchId = 0;             // of the finger that began there
    bool touchStarted = false;   // and has led to nothing yet
    bool acceptInput = true;     // off from a swipe aside until the finger rests
    float jumpWaits = 0;         // seconds
};
