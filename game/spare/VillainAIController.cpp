#include "spare/VillainAIController.h"

#include "base/DataManager.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "ui/AudioManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PathCheck.h"

COMPONENT(AICharacterController);
COMPONENT(VillainAIController);

void AICharacterController::onCreate() {
    LaneBody::onCreate();
    playerAnimation = get<PlayerAnimation>();
}

void AICharacterController::TurnFront() {
    VillainAIController::IsVillainStanding = false;
    playerAnimation->TurnFront();
}

void AICharacterController::StartWickedAnimation(bool isstanding) {
    VillainAIController::IsVillainStanding = isstanding;
    playerAnimation->StartWickedAnimation();
}

void VillainAIController::onCreate() {
    charactercontroller = get<AICharacterController>();
    path = get<PathCheck>();
    ResetOnPlayStart();
}

void VillainAIController::ResetOnPlayStart() {
    object->setPosition(spawnPosition);
    currentdistance = visibleDistance;
    isdoingwickedanimation = false;
    TotalWickedAnimationDone = DataManager::instance->getTutorialState();
}

void VillainAIController::onLateFrame() {
    if (GameManager::instance->_gamePaused) return;
    if (IsVillainStanding) return object->move(-InfiniteObjectGenerator::instance->delta);
    currentdistance = moveTowards(currentdistance, visibleDistance, approachSpeed * frameTime());
    Vector3 place = object->position();
    place.z = PlayerController::instance->object->position().z + currentdistance;
    object->setPosition(place);
    FindObstaclePattern();
}

// The lane beside him that stays free longer than his own.
void VillainAIController::FindObstaclePattern() {
    if (!charactercontroller->isInLane()) return;
    const int here = int(charactercontroller->currentSlotPosition);
    const float way = path->nextWall(SlotPosition(here)).distance;
    for (int lane = -1; lane <= 1; ++lane)
        if (std::abs(lane - here) == 1 && path->nextWall(SlotPosition(lane)).distance > way)
            return charactercontroller->ChangeSlots(SlotPosition(lane));
}

void VillainAIController::keepDistance(float metres, float time) {
    visibleDistance = metres;
    approachSpeed = std::abs(metres - currentdistance) / time;
}

Task VillainAIController::EnableVillain() {
    co_await seconds(1.5);
    if (!DataManager::instance->getTutorialState()) co_return KeepFarDistance(2);
    KeepInvisibleDistance(6);
    co_await seconds(6);
    charactercontroller->StartWickedAnimation(true);
}

Task VillainAIController::StartInGameWickedAnimation() {
    ++TotalWickedAnimationDone;
    isdoingwickedanimation = true;
    KeepFarDistance(4);
    co_await seconds(4);
    if (AudioManager::playSound) AudioManager::instance->playSoundEffect(SoundEffects::Grodok_Taunt);
    charactercontroller->StartWickedAnimation(true);
    co_await seconds(2);
    charactercontroller->TurnFront();
    currentdistance = object->position().z - PlayerController::instance->object->position().z;
    KeepFarDistance(2);
    isdoingwickedanimation = false;
}
