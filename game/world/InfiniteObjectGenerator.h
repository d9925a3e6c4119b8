#pragma once

#include "world/InfiniteObjectHistory.h"
#include "world/RangedSpawnData.h"

#include <functional>

class CollidableObject;
class InfiniteObjectManager;
class LevelDesignHelper;
class PlatformObject;
class SceneObject;
struct PlatformData;

// Keeps the road filled ahead of the hero, and moves the world towards him.
class InfiniteObjectGenerator : public Component {
public:
    STATIC(Ref<InfiniteObjectGenerator>, instance);

    FIELD(float, horizon) = 187.08f;        // the newest piece of road begins at least so far ahead
    FIELD(float, removeHorizon) = -95;      // a piece that begins behind this leaves; seen from the hero
    FIELD(float, slotDistance) = 2.2f;      // from lane to lane
    FIELD(bool, heightReposition) = true;   // a slope that has passed brings the world back to its old height
    FIELD(float, _TutorialPlayerBackDistance) = 120;
    FIELD(int, PowerUpProbabilityIfInMission) = 75;   // percent of the power-ups are what a mission asks for
    FIELD(Ref<Object>, TutorialArrow);

    void onCreate() override;
    void onStart() override;

    // --- A ride ---

    float CurrentMovingDistance = 0;   // in this run
    Vector3 delta{0, 0, 0};            // by which the world has moved back in this frame
    bool JetpackFound = false;         // a flight lies ahead
    Event<float> onTransitionHeight;   // the world has sunk by so much

    void moveObjects(float moveDistance);
    void reset();                             // clears the road
    bool showStartupObjects();                // false: there are none
    void spawnObjectRun();                    // lays road up to the horizon
    void EnableAllObstacles(bool activate);   // false: the road ahead is empty, and stays so
    void FillRoad(float free);   // obstacles lie again, also on the road ahead; on the first metres only coins
    void ClearRoad(float ahead, float from = -1000);   // of things between these metres before the hero
    void ClearLane(int lane, float ahead, float from);
    Ref<PlatformObject> GetLastPlatform();           // the oldest one
    Ref<PlatformObject> roadAt(float ahead) const;   // so far before the hero
    Ref<SceneObject> townAt(float ahead) const;      // beside it

    // --- The boss's yard ---

    static bool beginsAtBoss();   // each ride, for players and testers in a hurry: --at boss
    bool portalOpen() const { return isPortalOpen; }
    void setPortalOpen(bool open);
    void SpawnPortalExit();

    // --- What lies on the road: InfiniteObjectGenerator.things.cpp ---

    RangedSpawnData powerUpsRange, wordsRange, collectibleRange, festivalItemRange, portalRange;

    bool CalculateDistanceLogic(RangedSpawnData& data);   // its next item is due

    // --- Turns: InfiniteObjectGenerator.turns.cpp ---

    Vector3 moveDirection = forward;   // in which the hero rides

    Vector3 updateSpawnDirection(Vector3 newDirection, bool setMoveDirection, bool rightTurn, bool playerAboveTurn);
    Vector3 getTurnOffset() const;   // how far the newest road lies beside the world's middle

private:
    void takeOver(const Object& list, TrackChain& chain);
    bool reachesHorizon(const TrackStretch& stretch) const;
    Vector3 endOf(const TrackStretch& stretch) const;
    Vector3 startOf(const InfiniteObject& piece) const;
    void spawnPiece(TrackStretch& stretch, Vector3 position);
    Ref<InfiniteObject> lay(TrackStretch& stretch, ObjectType type, int localIndex, Vector3 position);
    int firstNode();
    void leaveNode();
    int portalNode(int node);
    static float aheadOfHero(const InfiniteObject& thing);
    void clear(float ahead, float from, const std::function<bool(const CollidableObject&)>& isMeant);
    static Ref<InfiniteObject> pieceAt(const TrackChain& chain, float ahead);
    void sink(float most);
    void transitionHeight(float amount);

    void takeRanges();
    void spawnThings(PlatformObject& platform, const PlatformData& layout);
    void spawnItem(PlatformObject& platform, ObjectType type, RangedSpawnData& range,
                   int (InfiniteObjectGenerator::*choose)());
    void spawnCollidable(PlatformObject& platform, ObjectType type, int localIndex, Vector3 position);
    bool mayLie(ObjectType type) const;
    bool portalIsFar() const;
    int nextPowerUp();
    int nextCollectible();
    int nextFestivalItem();
    int nextLetter();
    void expectFlight();
    void writeLetter(const InfiniteObject& letter) const;

    bool endsInTurn(const TrackStretch& stretch) const;
    void spawnBranches();
    void spawnBranch(TrackStretch& branch, const PlatformObject& crossing, Vector3 direction);

    Ref<InfiniteObjectManager> infiniteObjectManager;
    Ref<LevelDesignHelper> levelEditorHelper;
    InfiniteObjectHistory history;

    int activeNodeIndex = -1;   // in the level's graph; -1: a walk begins
    int internalIndex = -1;     // the piece within that node
    bool isPortalOpen = false;
    bool isYardEmpty = false;   // behind the gate, until the boss is beaten
    bool _SpawnEmptyPlatform = false;
    bool stopObjectSpawns = false;   // a turn was missed
};
