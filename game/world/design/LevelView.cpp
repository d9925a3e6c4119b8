#include "world/design/LevelView.h"

#include "stage/camera.h"
#include "world/design/BakerAgent.h"

COMPONENT(LevelView);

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

void LevelView::onLateFrame() {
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
