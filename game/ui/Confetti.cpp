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
    Random& chance = effectsRandom();
    for (Piece& piece : pieces) {
        const float way = chance.range(-1.1f, 1.1f), force = chance.range(0.35f, 1.f) * speed;
        piece.paper->setLocalPosition({chance.range(-0.5f, 0.5f) * spread.x, chance.range(-0.5f, 0.5f) * spread.y, 0});
        piece.paper->setLocalAngles({0, 0, chance.range(0.f, 360.f)});
        piece.speed = Vector3(std::sin(way), std::cos(way), 0) * force;
        piece.spin = chance.range(-500.f, 500.f);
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
