#include "ui/TooEarly.h"

#include "run/GameManager.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(TooEarly);

void TooEarly::onCreate() {
    instance = this;
    catchAll(false);
}

static bool isRiding() {
    const auto game = GameManager::instance;   // not there yet while the terms are shown
    return game && GUIManager::instance->guiState == GUIState::InGame && game->gameActive && !game->_gamePaused;
}

void TooEarly::guard() {
    if (instance && !isRiding()) guard(0.3f);
}

void TooEarly::guard(float seconds) {
    if (!instance) return;
    instance->end = std::max(instance->end, gameTime() + seconds);   // a short one doesn't end a longer one
    instance->restartTask(instance->catchPresses());
}

bool TooEarly::catches() { return instance && instance->get<TouchArea>()->isEnabled(); }

Task TooEarly::catchPresses() {
    catchAll(true);
    co_await until([this] { return gameTime() >= end || isRiding(); });
    catchAll(false);
}

void TooEarly::catchAll(bool on) { get<TouchArea>()->setEnabled(on), get<Panel>()->setEnabled(on); }
