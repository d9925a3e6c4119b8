#include "heroes/RiderView.h"

#include "heroes/Costume.h"

#include <cmath>

COMPONENT(RiderView);
COMPONENT(RiderFace);

void RiderView::onEnable() {
    const auto view = get<ModelView>();
    if (resting.empty()) resting = view->clip, front = view->turn;
    view->clip = resting, view->turn = front;
    CharacterManager::instance->onNewLook.add(this, &RiderView::show);
    show();
}

void RiderView::onDisable() { CharacterManager::instance->onNewLook.remove(this, &RiderView::show); }

void RiderView::show() {
    const CharacterManager& riders = *CharacterManager::instance;
    if (chosen) get<ModelView>()->models = lookOf(riders.CurrentSelChar(), riders.CurrentSelBike());
}

void RiderView::face(float degrees) { get<ModelView>()->turn = front = degrees; }

void RiderView::play(const std::string& clip, float seconds) {
    get<ModelView>()->clip = clip;
    stopTask(back);
    back = callLater(seconds, [this] { get<ModelView>()->clip = resting; });
}

void RiderView::OnDrag(Vector2 way) {
    get<ModelView>()->turn -= way.x * 0.5f;
    untouched = 0;
}

// He looks at us again when nobody turns him any more.
void RiderView::onFrame() {
    if ((untouched += frameTime()) < 2.5f) return;
    float& turn = get<ModelView>()->turn;
    turn += std::remainder(front - turn, 360.f) * std::min(frameTime() * 3, 1.f);
}

void RiderFace::onEnable() {
    CharacterManager::instance->onNewLook.add(this, &RiderFace::show);
    show();
}

void RiderFace::onDisable() { CharacterManager::instance->onNewLook.remove(this, &RiderFace::show); }

void RiderFace::show() { get<Sprite>()->sprite = CharacterManager::instance->face() + mood; }
