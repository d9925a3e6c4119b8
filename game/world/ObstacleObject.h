#pragma once

#include "run/PlayerController.h"
#include "stage/clip_player.h"
#include "stage/emitter.h"
#include "world/CollidableObject.h"

// Something in the hero's way, or a letter of the daily word.
class ObstacleObject : public CollidableObject {
public:
    enum class ObstacleType { NONE, MUST_AVOID, JUMP_ONLY, SLIDE_ONLY, JUMP_SLIDE };

    FIELD(ObstacleType, m_obstacletype);
    FIELD(bool, isJump);                  // to be jumped over; decides how he falls
    FIELD(Vector3, stumbleBoundCenter);   // a touch outside of this box is only a scrape
    FIELD(Vector3, stumbleBoundSize);
    FIELD(int, PositionIndex);   // its cell, from 1, three in a row
    FIELD(bool, isDestructible);
    FIELD(Ref<ClipPlayer>, destructionAnimation);
    FIELD(Ref<Emitter>, destructionParticles);
    FIELD(Ref<Object>, HoliColorsForVehicles);

    bool collideWithPlayer = true;

    void onCreate() override;
    void onEnable() override;
    void onTriggerEnter(Collider& other) override;
    void collidableDeactivation() override;

    void obstacleAttacked();
    bool CheckXBound(float x) const;
    bool CheckZBound(float z) const;
    ObstacleType GetObstacleType() const { return m_obstacletype; }
    SlotPosition currentslot() const;

private:
    bool isLetter() const;
    void touchedBy(Object& hero);
    void breakHoverBoard();
    void pickUpLetter();
    void playDestructionAnimation();
};
