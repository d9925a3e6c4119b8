#include "ui/LayoutHelpers.h"

#include "run/GameManager.h"
#include "widgets/interface.h"

#include <algorithm>
#include <cmath>
#include <utility>

COMPONENT(PanelInputButton);
COMPONENT(PanelInputButton_me);
COMPONENT(PanelInputButtonScale);
COMPONENT(PanelInputColorChange);
COMPONENT(GridPanelWidget);
COMPONENT(RetainScale);
COMPONENT(LockRect);
COMPONENT(AutoScroll);
COMPONENT(BackKey);
COMPONENT(UIDecorationController);
COMPONENT(UIScaleOnCenter);

void PanelInputButton::OnClick() {
    if (!isEnabled()) return;
    if (!inputFunction.empty()) (inputTarget ? inputTarget.get() : object)->send(inputFunction, argument());
    if (AudioManager::instance) AudioManager::instance->playSoundEffect(inputSFX);
}

void PanelInputButtonScale::onCreate() { scaleInit = (scaleTarget ? scaleTarget.get() : object)->localScale(); }

void PanelInputButtonScale::OnPress(bool press) {
    scaleActive = press;
    if (scaleTarget) scaleTo(scaleTarget, press ? scale : scaleInit, scaleTime);
}

void PanelInputButtonScale::OnDrag(Vector2) {
    if (!dragCancel || !scaleTarget || !std::exchange(scaleActive, false)) return;
    scaleTo(scaleTarget, scaleInit, 0.25f);
}

void PanelInputColorChange::onEnable() {
    paint(startColor);
    if (animator) animator->setEnabled(true);
}

void PanelInputColorChange::OnPress(bool press) {
    stopTask<&PanelInputColorChange::blend>();
    startTask(press ? blend(startColor, endColor) : blend(endColor, startColor));
    if (animator) animator->setEnabled(!press);
}

Task PanelInputColorChange::blend(Color from, Color to) {
    for (float time = 0; time < colorDuration; co_await nextFrame()) {
        time += frameTime();
        const float share = std::min(time / colorDuration, 1.f);
        paint({from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share, from.b + (to.b - from.b) * share,
               from.a + (to.a - from.a) * share});
    }
}

void PanelInputColorChange::paint(const Color& color) {
    for (const auto& model : inputTarget) model->material.color = color;
}

void GridPanelWidget::onStart() {
    const View& view = Interface::current().view();
    const float aspect = float(view.width) / float(view.height), width = std::round(aspect * ScreenRoot::height);
    const auto count = float(bgButtons.size());
    OffetX = OffetX * aspect;
    GridObject->cellWidth = width / count;
    for (const auto& button : bgButtons) button->size.x = std::round((width - OffetX * (count + 1)) / count);
    GridObject->reposition();
}

void AutoScroll::OnClick() {
    const auto list = object->getInParents<ScrollView>();
    list->reset();
    list->springTo({0, 3900, 0}, 0.2f);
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
