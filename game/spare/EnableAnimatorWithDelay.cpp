#include "spare/EnableAnimatorWithDelay.h"

#include "stage/animator.h"

COMPONENT(EnableAnimatorWithDelay);

void EnableAnimatorWithDelay::onEnable() {
    startTask([this]() -> Task {
        co_await endOfFrame();
        object->get<Animator>()->setEnabled(true);
    });
}

void EnableAnimatorWithDelay::onDisable() { object->get<Animator>()->setEnabled(false); }
