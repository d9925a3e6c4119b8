#include "ui/TooEarly.h"

#include "ui/GUIManager.h"

COMPONENT(TooEarly);

void TooEarly::onCreate() {
    instance = this;
    catchAll(false);
}

void TooEarly::guard() {
    if (instance && GUIManager::instance->guiState != GUIState::InGame) guard(0.3f);
}

void TooEarly::guard(float seconds) {
    if (instance) instance->restartTask(instance->catchFor(seconds));
}

Task TooEarly::catchFor(float time) {
    catchAll(true);
    co_await seconds(time);
    catchAll(false);
}

void TooEarly::catchAll(bool on) { get<TouchArea>()->setEnabled(on), get<Panel>()->setEnabled(on); }
