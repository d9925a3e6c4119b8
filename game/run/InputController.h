#pragma once

#include "base/Saved.h"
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
    void follow(const Finger& finger);
    bool isTap(const Finger& finger) const;
    void tap();
    void begin(const Finger& finger);
    bool steer(Vector2 way);
    void jump();
    void slide();

    Saved<bool> hasSteered{"HasSteered"};

    Ref<PlayerController> playerController;
    Vector2 swipeDistance;   // from here on it counts
    Vector2 touchStartPosition;
    int touchId = 0;             // of the finger that began there
    bool touchStarted = false;   // and has led to nothing yet
    bool acceptInput = true;     // off from a swipe until the finger rests
    float jumpWaits = 0;         // seconds
};
