#include "street/Street.h"

#include "street/StreetGame.h"
#include "stage/camera.h"

#include <cmath>

COMPONENT(Street);
COMPONENT(Row);
COMPONENT(Spin);
COMPONENT(StreetCamera);

void Street::onStart() {
    for (const auto& piece : pieces) {
        Object* copy = clone(piece);
        copy->setParent(object);
        copy->setLocalPosition({0, 0, float(laid.size()) * pieceLength - 50});
        laid.push_back(copy);
    }
}

void Street::onFrame() {
    if (StreetGame::instance->gamePaused) return;
    const float way = speed * frameTime();
    ridden += way;
    Daylight::instance->nearCurve = {bend * std::sin(ridden * 0.02f), -4.5f, 0, 0};
    for (const auto& piece : laid) {
        piece->move({0, 0, -way});
        if (piece->position().z > -pieceLength - 10) continue;
        piece->move({0, 0, pieceLength * float(laid.size())});
        piece->setActiveWithChildren(true);   // collected coins are back
    }
}

void Row::onCreate() {
    for (int i = 0; i < count; ++i) {
        Object* copy = clone(original);
        copy->setParent(object);
        const float share = count > 1 ? float(i) / float(count - 1) : 0;
        copy->setLocalPosition({0, arc * std::sin(share * 3.14159f), float(i) * step});
    }
}

void StreetCamera::onLateFrame() {
    const Vector3 place = hero->position();
    object->setPosition(Vector3(place.x * 0.85f, place.y * 0.35f, 0) + offset);
}
