#include "ui/TooEarly.h"

COMPONENT(TooEarly);

void TooEarly::onCreate() {
    instance = this;
    get<TouchArea>()->setEnabled(false);
}

void TooEarly::guard(float seconds) {
    if (instance) instance->restartTask(instance->catchTouches(seconds));
}

Task TooEarly::catchTouches(float time) {
    get<TouchArea>()->setEnabled(true);
    co_await seconds(time);
    get<TouchArea>()->setEnabled(false);
}
