#include "ui/TooEarly.h"

COMPONENT(TooEarly);

void TooEarly::onCreate() {
    instance = this;
    catchAll(false);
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
