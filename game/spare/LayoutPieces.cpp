#include "spare/LayoutPieces.h"

#include "base/DataManager.h"
#include "widgets/interface.h"

#include <algorithm>
#include <cmath>
#include <utility>

COMPONENT(PanelInputButton_me);
COMPONENT(PanelInputButtonScale);
COMPONENT(PanelInputColorChange);
COMPONENT(GridPanelWidget);
COMPONENT(RetainScale);
COMPONENT(LockRect);
COMPONENT(AutoScroll);
COMPONENT(TotalCoinsAnim);
COMPONENT(HideBuyNaansScreen);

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

void TotalCoinsAnim::onFrame() {
    const int balance = DataManager::instance->GetTotalCoins();
    if (int(shown) < balance) shown += frameTime() * textBaseScoreIncreaseAnimationSpeed * 10;
    get<Label>()->text = std::to_string(std::min(int(shown), balance));
}
