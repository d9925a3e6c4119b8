#include "ui/UIManager.h"

COMPONENT(UIManager);

void UIManager::onStart() { SetActiveBlackTilt(false); }

void UIManager::SetActiveBlackTilt(bool active) {
    if (Blacktilt) Blacktilt->object->setActive(active);
}

void UIManager::SetBlackTiltDepth(int a) {
    if (!Blacktilt) return;
    Blacktilt->depth = a;
    Blacktilt->object->getInParents<Panel>()->depth = a ? 20 : 0;
}
