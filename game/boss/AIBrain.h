#pragma once

#include "world/LevelDesign.h"
#include "world/PathCheck.h"

class AIAnimationController;
class AIMotor;
class EnemyVFXManager;

enum class EnemyAIType { Grodok, Brask, Puppy };

enum class AIStates {
    Inactive,
    Stand,   // on the road, until the hero is near
    RunFar,
    RunClose,
    RunMidway,   // to his place in the fight
    Taunt,
    Battle,
    FlyAway,
    Dead,
    PreHit,   // the finishing move is on its way
    TutorialRun,
};

// Whoever runs ahead of the hero, laughs at him, and fights him behind the gate.
class AIBrain : public Component {
public:
    FIELD(EnemyAIType, enemyType) = EnemyAIType::Grodok;
    FIELD(int, health) = 5;   // hits that he takes in a fight; BossDifficultyData.txt has them for each
    FIELD(Ref<Object>, internalMesh);
    FIELD(std::string, face) = "face_grodok";   // on his bar and beside the hint

    AIStates activeState = AIStates::Inactive;
    int currentHealth = 0;

    void onCreate() override;
    void onStart() override;
    void onLateFrame() override;

    // --- The ride: AIBrain.cpp ---

    FIELD(float, wallAhead) = 1;      // seconds before a wall in which he looks for a way past it
    FIELD(float, leapAhead) = 0.3f;   // without one he leaps over it
    FIELD(float, beamAhead) = 0.2f;   // seconds before a beam in which he ducks

    void StartRun();
    void ResetAI();
    void RunClose();   // the hero rushes
    void RunFar();     // and no longer
    void GoToCenterLane();
    void ForcedJump();   // from a trampoline

    // --- The fight: AIBrain.fight.cpp ---

    FIELD(float, bossfightScale) = 1;
    FIELD(float, projectileBattlePointOffset) = 1;   // metres before him where thrown things appear
    FIELD(float, launchSpeed) = 20;                  // with which the last blow sends him up

    void BattleModeOn();
    void TakeDamage();
    void PrepareForHit();
    void FlyAway();
    void ResetAttackTimer() { attackTimer = 0; }

private:
    void leaveHero();
    bool runsFreely() const;
    void Taunt();
    void ReachedClose();
    void ReachedDeadPoint();
    void ReachedVisibleRange();
    void takeHealth();

    float roadSpeed() const;
    void Checkpath();
    void getPast(ObstacleObject::ObstacleType type, float time);
    bool goAround(const PathCheck::Sight& wall);
    bool leadsPast(bool right, const PathCheck::Sight& wall) const;

    void ReachedBattlePoint();
    void Attack();
    const GrodokAttackPattern& nextPattern();
    void SpawnPattern(const GrodokAttackPattern& pattern);
    Task stab(int times);

    Ref<AIMotor> motor;
    Ref<AIAnimationController> animationController;
    Ref<EnemyVFXManager> vFXManager;
    Ref<PathCheck> path;

    std::array<int, 2> decisionEquivalence{};   // how often he went left and right where both were free
    int activeNodeIndex = -1;                   // in the graph of patterns; -1: the fight begins
    int internalIndex = -1;                     // the pattern within that node
    float attackTimer = 0;                      // seconds since the last throw
    float patternDuration = 2;                  // until the next one
};
