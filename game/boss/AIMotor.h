#pragma once

#include "world/LaneBody.h"

// Carries the enemy along the road. His places are metres ahead of the world's middle, where the hero rides at 10.5:
// what stands there stays at the same distance from the hero.
class AIMotor : public LaneBody {
public:
    FIELD(float, visiblePoint) = 60;   // a beaten one comes back into play
    FIELD(float, farPoint) = 32;
    FIELD(float, nearPoint) = 16;
    FIELD(float, battlePoint) = 24;
    FIELD(float, panjaPoint) = 13.4f;   // the finishing move strikes, at arm's length
    FIELD(float, deadPoint) = 144;      // where he lands after it
    FIELD(float, tutorialEndPoint) = 224;
    FIELD(float, slowDownSpeed) = 0.2f;   // the share of the hero's speed by which he falls back
    FIELD(float, gearUpSpeed) = 0.35f;    // metres that he gains in a frame
    FIELD(float, flyAwaySpeed) = 4;       // times the hero's speed

    Event<> ReachedMidWay, ReachedClose, ReachedFar, ReachedDeadPoint, ReachedTutorialEnd, ReachedPanjaPoint,
        ReachedVisibleRange;

    FIELD(float, leapSpeed) = 14;   // upward: over a wall
    void Leap();

    // One step towards such a place. The brain takes one in each frame, after the world has moved.
    void Stand();   // on the road, while the hero comes nearer
    void GetClose();
    void GetAway();
    void ReachMidway();
    void FlyAway();
    void LyingDead();
    void GetToPanjaPoint();
    void ReachTutorialEnd();

private:
    void fallBack(float share, float target, Event<>& reached);
    void getAhead(float step, float target, Event<>& reached);
    void move(float step, float target, bool there, Event<>& reached);
};
