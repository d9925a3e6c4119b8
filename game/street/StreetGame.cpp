#include "street/StreetGame.h"

#include "street/StreetRider.h"

#include <cmath>

COMPONENT(StreetGame);

// A swipe counts as soon as the finger has gone far enough.
void StreetGame::onFrame() {
    for (const Finger& finger : fingers()) {
        if (finger.phase == TouchPhase::Began) touchStart = finger.position, swiped = gamePaused;
        const Vector2 way = finger.position - touchStart;
        if (swiped || std::hypot(way.x, way.y) < app().screenSize.y * 0.04f) continue;
        swiped = true;
        player->follow(way);
    }
}

void StreetGame::onAppFocus(bool focused) {
    if (!focused) pauseGame(true);
}

void StreetGame::onAppQuit() { logNote(std::to_string(coins) + " coins"); }

void StreetGame::pauseGame(bool paused) {
    if (paused == gamePaused) return;
    gamePaused = paused;
    paused ? music->pause() : music->resume();
    paused ? pauseMusic->play() : pauseMusic->stop();
    onPauseGame(paused);
}

void StreetGame::addCoin() { coinLabel->text = std::to_string(++coins); }
