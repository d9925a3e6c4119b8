#pragma once

#include "engine.h"

using namespace engine;

// Pieces of town, one behind the other. What has passed the hero comes back at the far end.
class Street : public Component {
public:
    FIELD(std::vector<Ref<Object>>, pieces);
    FIELD(float, pieceLength) = 56.2f;
    FIELD(float, speed) = 14;
    FIELD(float, bend) = 14;   // metres that the road sways, 100 m ahead

    void onStart() override;
    void onFrame() override;

private:
    std::vector<Ref<Object>> laid;
    float ridden = 0;
};

// Copies of an object in a row, also over an obstacle.
class Row : public Component {
public:
    FIELD(Ref<Object>, original);
    FIELD(int, count) = 5;
    FIELD(float, step) = 1.7f;
    FIELD(float, arc) = 0;   // height of the middle above the ends

    void onCreate() override;
};

// Turns evenly.
class Spin : public Component {
public:
    FIELD(float, speed) = 150;   // degrees a second
    void onFrame() override { object->setLocalAngles({0, speed * float(gameTime()) + object->position().z * 14, 0}); }
};

// Keeps the hero in the picture.
class StreetCamera : public Component {
public:
    FIELD(Ref<Object>, hero);
    FIELD(Vector3, offset) = {0, 3.8f, -5.2f};
    void onLateFrame() override;
};
