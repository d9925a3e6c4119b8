#pragma once

#include "engine.h"

// Makes swipes into moves of the hero: one finger, one move per touch.
class InputController : public Component {
public:
    STATIC(Ref<InputController>, instance);

    FIELD(bool, swipeToChangeSlots);   // else every swipe aside is a turn

    void onCreate() override;

    void startGame();
    void gameOver();
};
