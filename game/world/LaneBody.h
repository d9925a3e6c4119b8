#pragma once

#include "run/PlayerController.h"

class AIAnimationController;

// A figure on foot in the three lanes: it stands on the road, steps aside, jumps and slides. How it gets ahead is up to
// whoever derives from it.
class LaneBody : public Component {
public:
    FIELD(float, horizontalSpeed) = 15;
    FIELD(float, jumpHeight) = 5;      // launch speed
    FIELD(float, gravity) = -15;       // pulls a jump; whoever steps off an edge falls that fast
    FIELD(float, repeatedJumpDelay);   // seconds on the ground between two jumps
    FIELD(float, slideDuration) = 0.75f;
    FIELD(float, minHeightForSlide) = 3;   // higher above the ground he doesn't
    FIELD(Vector3, pivotOffset);           // from the ground to its own place
    FIELD(Vector3, rayCastOrigin) = {0, 1.4f, 0.2f};

    SlotPosition currentSlotPosition = SlotPosition::Center;
    bool onGround = true;
    bool isJumping = false;
    bool isSliding = false;

    void onCreate() override;
    void onFrame() override;

    void ChangeSlots(SlotPosition targetSlot);
    void ChangeSlots(bool right);
    void Jump();
    void launch(float speed);   // up, whatever it does
    void Slide();
    void stopSlide();
    void ResetValues();

    bool isInLane() const;   // not between two
    float laneX(SlotPosition lane) const;
    float jumpTime() const { return -jumpHeight / gravity; }   // up to the highest point
    void transitionHeight(float amount);

protected:
    Ref<AIAnimationController> animationController;
    float jumpSpeed = 0;

private:
    float moveInAir(float height);   // gives the new one
    void setBodySize(bool low);

    float ground = 0;   // the height at which he would stand
    double jumpLandTime = 0;
    float slideLeft = 0;   // seconds
};
