#include "ui/Confetti.h"

#include "widgets/widgets.h"

#include <cmath>

COMPONENT(Confetti);

void Confetti::onEnable() {
    age = 0;
    while (int(pieces.size()) < count) {
        Object* scrap = makeObject("Paper", object);
        Sprite* sprite = scrap->add<Sprite>();
        sprite->size = paper;
        sprite->sprite = picture;
        if (!colors.empty()) sprite->color = colors[pieces.size() % colors.size()];
        pieces.push_back({scrap});
    }
    for (Piece& piece : pieces) {
        const float way = randomFloat(-1.1f, 1.1f), force = randomFloat(0.35f, 1) * speed;
        piece.paper->setLocalPosition({randomFloat(-0.5f, 0.5f) * spread.x, randomFloat(-0.5f, 0.5f) * spread.y, 0});
        piece.paper->setLocalAngles({0, 0, randomFloat(0, 360)});
        piece.speed = Vector3(std::sin(way), std::cos(way), 0) * force;
        piece.spin = randomFloat(-500, 500);
    }
}

void Confetti::onFrame() {
    if ((age += frameTime()) > duration) return object->setActive(false);
    for (Piece& piece : pieces) {
        piece.speed += (Vector3(0, -gravity, 0) - piece.speed * drag) * frameTime();
        piece.paper->setLocalPosition(piece.paper->localPosition() + piece.speed * frameTime());
        piece.paper->turn({0, 0, 1}, piece.spin * frameTime());
        piece.paper->setLocalScale({std::cos(age * piece.spin * 0.02f), 1, 1});   // it tumbles
    }
}
