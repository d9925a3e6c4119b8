#pragma once

#include "engine.h"
#include "sound/sound.h"
#include "stage/animator.h"
#include "stage/emitter.h"

using namespace engine;

// Marvek: stays near the origin while the town comes towards him.
class StreetRider : public Component {
public:
    FIELD(float, laneWidth) = 2.2f;
    FIELD(float, strafeTime) = 0.12f;
    FIELD(float, jumpSpeed) = 10.12f;
    FIELD(float, gravity) = 30;
    FIELD(float, slideDuration) = 0.65f;
    FIELD(Ref<Emitter>, dust);
    FIELD(Ref<Emitter>, sparkle);
    FIELD(Ref<SoundSource>, strafeSound);
    FIELD(Ref<SoundSource>, jumpSound);
    FIELD(Ref<SoundSource>, slideSound);
    FIELD(Ref<SoundSource>, landingSound);
    FIELD(Ref<SoundSource>, coinSound);
    FIELD(Ref<SoundSource>, crashSound);

    void onStart() override;
    void onFrame() override;
    void onTriggerEnter(Collider& other) override;

    void follow(Vector2 swipe);

private:
    void onPauseGame(bool paused);
    void slide();
    void setHeight(float height);
    Task pulse(std::string parameter);   // long enough for the animator to act on it
    void collect(Object& coin);

    Ref<Animator> animator;
    int lane = 0;
    float sideways = 0, upward = 0, slideLeft = 0;
    int coinsInRow = 0;
    double lastCoin = 0;
};
