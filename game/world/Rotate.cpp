#include "world/Rotate.h"

#include "run/GameManager.h"

COMPONENT(Rotate);

void Rotate::onFrame() {
    if (!GameManager::instance->_gamePaused) object->turn(up, speed * frameTime());
}
