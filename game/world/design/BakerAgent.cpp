#include "world/design/BakerAgent.h"

#include "run/SlideCount.h"
#include "world/AIAnimationController.h"
#include "world/design/BakerMotor.h"

COMPONENT(BakerMotor);
COMPONENT(BakerAgent);

void BakerMotor::Slide() {
    const bool slidAlready = isSliding;
    LaneBody::Slide();
    if (!slidAlready && isSliding) countSlide(currentSlotPosition);
}

void BakerAgent::onCreate() {
    motor = get<BakerMotor>();
    path = get<PathCheck>();
    path->castDistance = castDistance + indentDistance;
    animationController = get<AIAnimationController>();
}

void BakerAgent::onLateFrame() {
    object->move(forward * motor->gearUpSpeed * frameTime());
    Checkpath();
}

void BakerAgent::StartRun() { motor->StartGame(); }

void BakerAgent::ResetAI() {
    motor->ResetValues();
    motor->setEnabled(false);
    object->setPosition({0, -0.84f, 17});
    animationController->TriggerRun();
}

void BakerAgent::Checkpath() {
    if (!motor->isInLane() || motor->isSliding) return;
    const PathCheck::Sight ahead = path->nextObstacle(motor->currentSlotPosition);
    if (!ahead.obstacle || ahead.distance > castDistance) return;
    const auto type = ahead.obstacle->GetObstacleType();
    type == ObstacleObject::ObstacleType::MUST_AVOID ? goAround() : TakeVerticalDecision(type);
}

void BakerAgent::TakeVerticalDecision(ObstacleObject::ObstacleType type) {
    type == ObstacleObject::ObstacleType::JUMP_ONLY ? motor->Jump() : motor->Slide();
}

// From the side it always goes to the middle; from there, only where a single way is free.
void BakerAgent::goAround() {
    if (motor->currentSlotPosition != SlotPosition::Center) return motor->ChangeSlots(SlotPosition::Center);
    const bool left = isExit(SlotPosition::Left), right = isExit(SlotPosition::Right);
    if (left != right) motor->ChangeSlots(right);
}

bool BakerAgent::isExit(SlotPosition lane) const {
    if (!path->isOpenBeside(lane == SlotPosition::Right, path->castWidth)) return false;
    const auto obstacle = path->nextObstacle(lane).obstacle;
    return !obstacle || obstacle->GetObstacleType() != ObstacleObject::ObstacleType::MUST_AVOID;
}
