#include "world/design/LevelView.h"

#include "stage/camera.h"
#include "stage/model.h"
#include "world/design/BakerAgent.h"

COMPONENT(LevelView);

void LevelView::goAround(Object& thing) {
    this->thing = &thing;
    eye->getInChildren<Camera>()->clearance = 0;   // however near, it is seen
}

void LevelView::showPiece() {
    bot->object->setActive(false);
    Daylight::instance->hazeStart = 1000;   // clear also from above
    roadLength = 0;
}

void LevelView::followBot(float length) {
    roadLength = length;
    bot->object->setActive(true);
    bot->ResetAI();
    bot->StartRun();
}

void LevelView::circle() {
    constexpr float speed = 20;   // degrees a second
    const Bounds bounds = boundsOf(*thing, Hidden::Skip);
    const float size = std::max(distance(bounds.low, bounds.high), 0.5f);
    eye->setAngles({10, speed * float(sceneTime()), 0});
    eye->setPosition(bounds.center() - eye->forward() * size * 1.5f);
}

void LevelView::onLateFrame() {
    if (thing) return circle();
    if (roadLength == 0) {
        constexpr float halfPiece = 27.5f;
        const int view = int(sceneTime() / stay) % 3;
        return view == 2 ? look({0, 62, 24}, 89) : look({0, 2.99f, float(view) * halfPiece - 4}, 13);
    }
    const Vector3 place = bot->object->position();
    look({place.x, 2.99f, place.z - 5.2f}, 13);
    if (place.z < roadLength) return;
    bot->ResetAI();
    bot->StartRun();
}

void LevelView::look(Vector3 from, float pitch) {
    eye->setPosition(from);
    eye->setAngles({pitch, 0, 0});
}
