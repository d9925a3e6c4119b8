#include "intro/MenuStage.h"

#include "ui/GUIManager.h"

COMPONENT(MenuStage);

void MenuStage::onFrame() {
    const bool beforeRide = !GUIManager::instance->GameStarted;
    if (beforeRide == show->isActive()) return;
    show->setActive(beforeRide);
    if (rideCamera) rideCamera->setEnabled(!beforeRide);
}
