#include "ui/UIDecorationController.h"

#include "run/GameManager.h"

COMPONENT(UIDecorationController);

void UIDecorationController::onEnable() {
    for (const DecorationObject& set : decorationObjects) {
        const bool today = set.festivalType == GameManager::instance->activeFestival;
        for (const auto& decoration : set.decorations) decoration->setActive(today);
        for (const auto& sprite : set.spritesToDisable) sprite->setEnabled(!today);
    }
}
