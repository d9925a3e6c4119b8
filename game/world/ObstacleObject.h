#pragma once

#include "run/PlayerController.h"
#include "stage/clip_player.h"
#include "stage/emitter.h"
#include "ui/AudioManager.h"
#include "world/CollidableObject.h"

// A part with a shape of its own: who touches it touches the obstacle above it.
class ObstaclePart : public Component {
public:
    void onTriggerEnter(Collider& other) override;
};

// Something in the hero's way. What is special about one stands in a class of its own, like Crate.
class ObstacleObject : public CollidableObject {
public:
    enum class ObstacleType { NONE, MUST_AVOID, JUMP_ONLY, SLIDE_ONLY, JUMP_SLIDE };
    enum class Fall { Back, Over, Up, IntoWater };

    FIELD(ObstacleType, m_obstacletype);
    FIELD(bool, isJump);                  // which kind of end a crash into it is
    FIELD(bool, isDestructible);          // by what is thrown at it
    FIELD(bool, isHeavy);                 // stays whatever hits it; he never gets through
    FIELD(Vector3, stumbleBoundCenter);   // the hard middle; a touch beside it is only a scrape
    FIELD(Vector3, stumbleBoundSize);
    FIELD(int, PositionIndex);   // its cell, from 1, three in a row
    FIELD(Ref<ClipPlayer>, destructionAnimation);
    FIELD(Ref<Emitter>, destructionParticles);
    FIELD(Ref<Object>, HoliColorsForVehicles);                    // worn at the festival of colours
    FIELD(SoundEffects, destructionSound) = SoundEffects::Last;   // none of its own

    bool collideWithPlayer = true;

    void onCreate() override;
    void onTriggerEnter(Collider& other) override;
    void onTriggerStay(Collider& other) override;
    void activate() override;
    void deactivate() override;

    virtual void hit(Vector3 hero);   // the hero has ridden into it, and nothing carries him over; a crash, or less
    virtual Fall fall() const;        // how, if that ends his run
    bool isWater() const;

    void obstacleAttacked();   // flies out of the way and hurts nobody any more, unless it is heavy
    bool CheckXBound(float x) const;
    bool CheckZBound(float z) const;
    ObstacleType GetObstacleType() const { return m_obstacletype; }
    SlotPosition currentslot() const;

private:
    bool isAvoided(const PlayerController& hero) const;
    STATIC(Ref<ObstacleObject>, lastHit);
    double touched = -1000;   // its parts are one thing: they hit the hero once
};
