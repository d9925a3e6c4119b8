#include "ui/UIManager.h"

COMPONENT(UIManager);

void UIManager::SetActiveBlackTilt(bool active) {
    if (Blacktilt) Blacktilt->object->setActive(active);
}

void UIManager::SetBlackTiltDepth(int a) {
    if (!Blacktilt) return;
    Blacktilt->object->getInParents<ScreenRoot>()->order = a ? overPanels : belowPanels;
}
