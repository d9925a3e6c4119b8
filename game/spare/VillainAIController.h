// A villain who only keeps his distance and taunts. No scene has him: AIBrain leads those who run.
#pragma once

#include "world/LaneBody.h"

class PathCheck;
class PlayerAnimation;

// His body.
class AICharacterController : public LaneBody {
public:
    void onCreate() override;

    void TurnFront();   // and he runs on
    void StartWickedAnimation(bool isstanding);

private:
    Ref<PlayerAnimation> playerAnimation;
};

class VillainAIController : public Component {
public:
    FIELD(Vector3, spawnPosition);
    FIELD(float, visibleDistance) = 60;   // metres ahead of the hero

    STATIC(bool, IsVillainStanding) = false;   // on the road, while the hero comes nearer
    int TotalWickedAnimationDone = 0;
    bool isdoingwickedanimation = false;

    void onCreate() override;
    void onLateFrame() override;

    void ResetOnPlayStart();
    void KeepSafeDistance(float time) { keepDistance(15, time); }
    void KeepFarDistance(float time) { keepDistance(60, time); }
    void KeepInvisibleDistance(float time) { keepDistance(300, time); }
    Task EnableVillain();
    Task StartInGameWickedAnimation();

private:
    void keepDistance(float metres, float time);
    void FindObstaclePattern();

    Ref<AICharacterController> charactercontroller;
    Ref<PathCheck> path;
    float currentdistance = 60;
    float approachSpeed = 0;   // metres a second, until he is where he should be
};
