#include "ui/LayoutHelpers.h"

#include "run/GameManager.h"

#include <cmath>

COMPONENT(PanelInputButton);
COMPONENT(BackKey);
COMPONENT(UIDecorationController);
COMPONENT(UIScaleOnCenter);

void PanelInputButton::OnClick() {
    if (isEnabled() && AudioManager::instance) AudioManager::instance->playSoundEffect(inputSFX);
}

void UIDecorationController::onEnable() {
    for (const DecorationObject& set : decorationObjects) {
        const bool today = set.festivalType == GameManager::instance->activeFestival;
        for (const auto& decoration : set.decorations) decoration->setActive(today);
        for (const auto& sprite : set.spritesToDisable) sprite->setEnabled(!today);
    }
}

void UIScaleOnCenter::onLateFrame() {
    const auto view = object->getInParents<ScrollView>();
    const auto grid = get<Grid>();
    const float reach = (view->across ? grid->cellWidth : grid->cellHeight) * float(childsInvolved);
    for (Object* child : object->children()) {
        const Vector3 place = object->localPosition() + child->localPosition();
        const float nearness = std::max(0.f, 1 - std::abs(view->across ? place.x : place.y) / reach);
        child->setLocalScale(Vector3(1) + scaleIncreaseBy * nearness);
        if (const auto sprite = child->get<Sprite>()) sprite->depth = int(std::lround(nearness * 10));
    }
}
