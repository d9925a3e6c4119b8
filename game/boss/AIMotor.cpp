#include "boss/AIMotor.h"

#include "world/AIAnimationController.h"
#include "world/InfiniteObjectGenerator.h"

COMPONENT(AIMotor);

namespace {

float heroStep() { return InfiniteObjectGenerator::instance->delta.z; }   // metres in this frame

}   // namespace

void AIMotor::Leap() {
    if (isJumping && jumpSpeed > 0) return;
    if (isSliding) stopSlide();
    launch(leapSpeed);
    animationController->Jump();
}

void AIMotor::Stand() { fallBack(1, nearPoint, ReachedClose); }
void AIMotor::GetClose() { fallBack(slowDownSpeed, nearPoint, ReachedClose); }

void AIMotor::GetAway() {
    const bool tooFar = object->position().z > farPoint;   // the hero had fallen
    tooFar ? fallBack(0.5f, farPoint, ReachedFar) : getAhead(gearUpSpeed, farPoint, ReachedFar);
}

void AIMotor::ReachMidway() {
    const bool tooNear = object->position().z < battlePoint;   // he has waited for the hero
    tooNear ? getAhead(gearUpSpeed, battlePoint, ReachedMidWay) : fallBack(slowDownSpeed, battlePoint, ReachedMidWay);
}
void AIMotor::FlyAway() { getAhead(heroStep() * flyAwaySpeed, deadPoint, ReachedDeadPoint); }
void AIMotor::LyingDead() { fallBack(1, visiblePoint, ReachedVisibleRange); }
void AIMotor::GetToPanjaPoint() { fallBack(1, panjaPoint, ReachedPanjaPoint); }
void AIMotor::ReachTutorialEnd() { getAhead(gearUpSpeed, tutorialEndPoint, ReachedTutorialEnd); }

void AIMotor::fallBack(float share, float target, Event<>& reached) {
    const float step = -heroStep() * share;
    move(step, target, object->position().z + step <= target, reached);
}

void AIMotor::getAhead(float step, float target, Event<>& reached) {
    move(step, target, object->position().z + step >= target, reached);
}

// Once he is there, he keeps his distance.
void AIMotor::move(float step, float target, bool there, Event<>& reached) {
    Vector3 place = object->position();
    if (place.z == target) return;
    place.z = there ? target : place.z + step;
    object->setPosition(place);
    if (there) reached();
}
