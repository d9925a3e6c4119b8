#pragma once

#include "engine.h"

using namespace engine;

// Coloured paper, thrown into the air each time its object is shown.
class Confetti : public Component {
public:
    FIELD(std::vector<Color>, colors);
    FIELD(std::string, picture);   // a sprite instead of plain paper
    FIELD(int, count) = 60;
    FIELD(Vector2, paper) = {20, 34};
    FIELD(float, speed) = 1900;   // at most; each its own
    FIELD(Vector2, spread);       // they come from anywhere around its place: rain
    FIELD(float, gravity) = 1700;
    FIELD(float, drag) = 1.6f;   // how soon the air slows them down
    FIELD(float, duration) = 3.5f;

    void onEnable() override;
    void onFrame() override;

private:
    struct Piece {
        Ref<Object> paper;
        Vector3 speed;
        float spin = 0;
    };
    std::vector<Piece> pieces;
    float age = 0;
};
