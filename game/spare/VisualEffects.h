// Small movements that things in the scene carry. Rotate.h has the most usual one.
#pragma once

#include "engine.h"
#include "stage/emitter.h"

// Moves the texture of its model on and on, like water.
class ScrollTexture : public Component {
public:
    FIELD(Vector2, scrollDir);   // textures a second
    void onFrame() override;
};

// Shows the cells of a sheet one after the other.
class TileAnimation : public Component {
public:
    FIELD(int, colCount) = 4;
    FIELD(int, rowCount) = 4;
    FIELD(int, colNumber) = 0;   // where the first cell is
    FIELD(int, rowNumber) = 0;
    FIELD(int, totalCells) = 4;
    FIELD(int, fps) = 10;
    void onFrame() override;
};

// Goes some seconds after it was shown: for good, or until it is shown again.
class DestroyDisableEffect : public Component {
public:
    FIELD(bool, isDestroy);
    FIELD(float, delay) = 3;
    void onEnable() override;
};

class ParticleMove : public Component {
public:
    FIELD(float, speed) = 0.1f;   // metres a frame, backward
    void onFrame() override { object->setPosition(object->position() - object->forward() * speed); }
};

// Two switches for animations of the scene: 0 is off.
class SafeBoxVFXController : public Component {
public:
    FIELD(Ref<Emitter>, stars);
    FIELD(Ref<Emitter>, rays);
    MESSAGE(EnableVFX)(int on);
};

class FillObjectController : public Component {
public:
    MESSAGE(EnableFillObject)(int on);   // the festival's collection in the ride's display
};
