// The ride: ahead of the hero, and around all that lies on the road.
#include "boss/AIBrain.h"

#include "boss/AIMotor.h"
#include "boss/BossDifficultyManager.h"
#include "boss/EnemyVFXManager.h"
#include "hud/TopLeftPanel.h"
#include "run/GameManager.h"
#include "world/AIAnimationController.h"
#include "world/InfiniteObjectGenerator.h"

#include <algorithm>

COMPONENT(AIBrain);

void AIBrain::onCreate() {
    motor = get<AIMotor>();
    animationController = get<AIAnimationController>();
    vFXManager = get<EnemyVFXManager>();
    path = get<PathCheck>();

    motor->ReachedClose.add(this, &AIBrain::ReachedClose);
    motor->ReachedMidWay.add(this, &AIBrain::ReachedBattlePoint);
    motor->ReachedDeadPoint.add(this, &AIBrain::ReachedDeadPoint);
    motor->ReachedTutorialEnd.add(this, &AIBrain::Taunt);
    motor->ReachedVisibleRange.add(this, &AIBrain::ReachedVisibleRange);
}

void AIBrain::onStart() { ResetAI(); }

void AIBrain::onLateFrame() {
    if (GameManager::instance->_gamePaused) return;
    if (!GameManager::instance->gameActive) return leaveHero();
    switch (activeState) {
        case AIStates::Inactive: return;
        case AIStates::Stand:
        case AIStates::Taunt: return motor->Stand();
        case AIStates::RunMidway: return motor->ReachMidway();
        case AIStates::Battle: return Attack();
        case AIStates::FlyAway: return motor->FlyAway();
        case AIStates::Dead: return motor->LyingDead();
        case AIStates::PreHit: return motor->GetToPanjaPoint();
        case AIStates::RunFar: motor->GetAway(); break;
        case AIStates::RunClose: motor->GetClose(); break;
        case AIStates::TutorialRun: motor->ReachTutorialEnd(); break;
    }
    Checkpath();
}

// The hero has fallen, and the world stands still: the boss gets away. Near his yard he waits, and laughs.
void AIBrain::leaveHero() {
    const bool runs = activeState == AIStates::RunFar || activeState == AIStates::RunClose;
    if (!runs || object->position().z > motor->deadPoint) return;
    if (InfiniteObjectGenerator::instance->portalOpen()) return Taunt();
    object->move(InfiniteObjectGenerator::instance->delta);
    Checkpath();
}

// --- A ride begins and ends ---

void AIBrain::StartRun() {
    motor->setEnabled(true);
    internalMesh->setActive(true);
    activeState = GameManager::instance->showTutorial ? AIStates::TutorialRun : AIStates::RunFar;
}

void AIBrain::ResetAI() {
    stopAllTasks();
    BossDifficultyManager::Instance().bossval = 1;
    takeHealth();
    if (TopLeftPanel::instance) TopLeftPanel::instance->ResetPanjaFill();
    vFXManager->ResetParticles();
    vFXManager->showAttachments(false);
    motor->ResetValues();
    motor->setEnabled(false);
    object->setPosition({0, -0.7f, 27.5f});
    scaleTo(object, Vector3(1), 0);
    patternDuration = 2;
    attackTimer = 0;
    activeNodeIndex = internalIndex = -1;
    activeState = AIStates::Inactive;
    animationController->TriggerRun();
    internalMesh->setActive(false);
}

void AIBrain::takeHealth() {
    if (const BossDifficulty* fight = BossDifficultyManager::Instance().BossFight()) health = fight->health;
    currentHealth = health;
}

// --- On the road ---

// The fight, the lesson and the way back from both let nothing call the boss away.
bool AIBrain::runsFreely() const {
    return activeState == AIStates::Stand || activeState == AIStates::RunFar || activeState == AIStates::RunClose;
}

void AIBrain::RunClose() {
    if (runsFreely()) activeState = AIStates::RunClose;
}

void AIBrain::RunFar() {
    if (runsFreely()) activeState = AIStates::RunFar;
}

void AIBrain::GoToCenterLane() { motor->ChangeSlots(SlotPosition::Center); }

void AIBrain::ForcedJump() {
    motor->onGround = true;
    motor->Jump();
}

void AIBrain::Taunt() {
    animationController->TriggerTaunt();
    activeState = AIStates::Taunt;
}

// The hero has come: time to run again.
void AIBrain::ReachedClose() {
    if (activeState == AIStates::Taunt) animationController->TriggerTurnFront();
    if (activeState != AIStates::RunClose) activeState = AIStates::RunFar;
}

// The road passes below him as fast as below the hero.
float AIBrain::roadSpeed() const { return InfiniteObjectGenerator::instance->delta.z / frameTime(); }

// On the way into a lane he already jumps over what lies there.
void AIBrain::Checkpath() {
    if (motor->isSliding) return;
    const PathCheck::Sight next = path->nextObstacle(motor->currentSlotPosition);
    if (!next.obstacle) return;
    const float time = next.distance / roadSpeed();
    if (!motor->isInLane()) return getPast(next.obstacle->GetObstacleType(), time);
    const PathCheck::Sight wall = path->nextWall(motor->currentSlotPosition);
    const float wallTime = wall.obstacle ? wall.distance / roadSpeed() : unlimited;
    if (wallTime < wallAhead && goAround(wall)) return;
    if (wallTime < 2 * leapAhead && time < leapAhead) return motor->Leap();
    getPast(next.obstacle->GetObstacleType(), time);
}

// At the highest point of a jump he is above it.
void AIBrain::getPast(ObstacleObject::ObstacleType type, float time) {
    using enum ObstacleObject::ObstacleType;
    if (type == JUMP_ONLY && time < motor->jumpTime()) motor->onGround ? motor->Jump() : motor->Leap();
    if ((type == SLIDE_ONLY || type == JUMP_SLIDE) && time < beamAhead) motor->Slide();
}

// Where both sides lead past it, he takes turns.
bool AIBrain::goAround(const PathCheck::Sight& wall) {
    const bool left = leadsPast(false, wall), right = leadsPast(true, wall);
    if (!left && !right) return false;
    const bool toTheRight = left && right ? decisionEquivalence[0] >= decisionEquivalence[1] : right;
    if (left && right) ++decisionEquivalence[toTheRight];
    motor->ChangeSlots(toTheRight);
    return true;
}

bool AIBrain::leadsPast(bool right, const PathCheck::Sight& wall) const {
    const int next = int(motor->currentSlotPosition) + (right ? 1 : -1), beyond = next + (right ? 1 : -1);
    if (std::abs(next) > 1) return false;
    float way = path->nextWall(SlotPosition(next)).distance;
    if (std::abs(beyond) <= 1) way = std::max(way, path->nextWall(SlotPosition(beyond)).distance);
    // Once he is there, he still has to jump over what lies there.
    const float crossing = InfiniteObjectGenerator::instance->slotDistance / motor->horizontalSpeed;
    const float jump = wall.distance > roadSpeed() * 0.4f ? motor->jumpTime() / 2 : 0;
    return way > wall.distance + 1 && path->isOpenBeside(right, roadSpeed() * (crossing + jump));
}
