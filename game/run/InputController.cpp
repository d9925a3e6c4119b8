#include "run/InputController.h"

#include "app/run.h"
#include "base/Globals.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"

#include <cmath>
#include <utility>

COMPONENT(InputController);

void InputController::onCreate() {
    instance = this;
    const Vector2 screen = app().screenSize;
    swipeDistance = {std::max(screen.x * 0.023f, 10.f), std::max(screen.y * 0.012f, 9.f)};
    setEnabled(false);
}

void InputController::startGame() {
    playerController = PlayerController::instance;
    touchStartPosition = {};
    touchStarted = false;
    acceptInput = true;
    jumpWaits = 0;
    setEnabled(true);
}

void InputController::onFrame() {
    const GameManager& game = *GameManager::instance;
    const bool wantsUp = std::exchange(jumpWaits, jumpWaits - frameTime()) > 0;
    if (game.bDisableControlsAfterCollision || !game.gameActive) return;
    if (wantsUp && !playerController->inAir()) jump();
    const Finger* touch = nullptr;
    int touches = 0;
    for (const Finger& finger : fingers()) {
        if (finger.id != Touches::swiping)
            touch = &finger, ++touches;
        else if (finger.phase == TouchPhase::Moved)
            steer(finger.delta);   // a key counts whatever the mouse does, whose own swipe goes on
    }
    if (touches == 1) follow(*touch);
}

void InputController::follow(const Finger& finger) {
    if (finger.phase == TouchPhase::Began || finger.id != touchId) begin(finger);
    switch (finger.phase) {
        case TouchPhase::Began: break;
        case TouchPhase::Moved:
            if (acceptInput && touchStarted) touchStarted = acceptInput = !steer(finger.position - touchStartPosition);
            break;
        case TouchPhase::Stationary: acceptInput = true; break;
        case TouchPhase::Ended:
            if (acceptInput && touchStarted && isTap(finger)) tap();
            [[fallthrough]];
        case TouchPhase::Cancelled: touchStarted = false; acceptInput = true;
    }
}

bool InputController::isTap(const Finger& finger) const {
    const Vector2 way = finger.position - touchStartPosition;
    return std::hypot(way.x, way.y) < 10;
}

// The lesson's arrow looks like a button.
void InputController::tap() {
    if (const auto weapon = GameManager::instance->WeaponObject) weapon->send("ThrowObject");
    if (!hasSteered) Globals::Toast("Toast_Swipe");
}

// Also when the other thumb has only now let go.
void InputController::begin(const Finger& finger) {
    touchId = finger.id;
    touchStartPosition = finger.position;
    touchStarted = acceptInput = true;
}

void InputController::jump() {
    jumpWaits = playerController->inAir() ? earlyJump : 0;
    playerController->jump(false);
}

void InputController::slide() {
    jumpWaits = 0;
    playerController->slide();
}

// False while the way is too short.
bool InputController::steer(Vector2 way) {
    const int angle = int(std::atan2(std::abs(way.y), std::abs(way.x)) * 57.29578f);
    if (angle > 45) {
        if (std::abs(way.y) <= swipeDistance.y) return false;
        way.y > 0 ? jump() : slide();
    } else {
        if (std::abs(way.x) <= swipeDistance.x) return false;
        if (!swipeToChangeSlots || playerController->abovePlatform(true))
            playerController->turn(way.x > 0, true);
        else
            playerController->changeSlots(way.x > 0);
    }
    if (!hasSteered) hasSteered = true;
    return true;
}
