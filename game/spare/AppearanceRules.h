// What may come next on the road, and how likely it is: each template carries the rules of its kind and an
// AppearanceProbability. The level says it today, and bags in which each thing lies once.
#pragma once

#include "world/DistanceValueList.h"
#include "world/InfiniteObject.h"

#include <array>
#include <map>

// When things were laid for the last time, for the rules that choose the next ones.
struct SpawnLog {
    struct Spawn {
        ObjectType type = ObjectType::Last;
        int number = -1;      // among its kind; -1: not in this run
        float distance = 0;   // of the road that was laid before it
    };
    float totalDistance = 0;                    // of all road
    const InfiniteObject* platform = nullptr;   // the template of the newest piece
    std::array<Spawn, std::size_t(ObjectType::Last)> kinds;
    std::map<const InfiniteObject*, Spawn> templates;

    void objectSpawned(const InfiniteObject& original, ObjectType type);
    Spawn lastOf(const InfiniteObject* original) const;
    int laidSince(const Spawn& spawn) const { return kinds[std::size_t(spawn.type)].number - spawn.number; }
};

// What is wanted next, and where.
struct ObjectSpawnData {
    const SpawnLog& log;
    ObjectType type;
    int section = 0;                  // of the ride: SectionSelection
    bool sectionTransition = false;   // a piece of road that leads there
    int prevSection = 0;              // from here
    int slotPositions = 7;            // free lanes: 1 left, 2 centre, 4 right
};

// Holds on one part of the ride.
struct ScoreObjectCountRule {
    FIELD(bool, minDistanceSameObjectType);   // `minDistance` counts from the last one of the own kind, too
    FIELD(int, minDistance);
    FIELD(int, minObjectSeparation);   // others of the target's kind in between
    FIELD(DistanceValue, probability);

    bool canSpawnObject(const ObjectSpawnData& spawn, const SpawnLog::Spawn& target) const;
    bool concerns(const SpawnLog& log, const SpawnLog::Spawn& target) const;   // the target is still near
};

// Rules between a template and another one.
struct ObjectRuleMap {
    FIELD(Ref<InfiniteObject>, targetObject);
    FIELD(std::vector<ScoreObjectCountRule>, rules);
};

struct PlatformPlacementRule {
    FIELD(Ref<InfiniteObject>, platform);
    FIELD(bool, canSpawn);   // only there; off: anywhere but there

    bool canSpawnObject(const InfiniteObject* road) const { return (platform == road) == canSpawn; }
};

class AppearanceRules : public Component {
public:
    FIELD(std::vector<int>, sections);   // of the ride, in which it appears; none: in all
    FIELD(std::vector<ObjectRuleMap>, avoidObjectRuleMaps);
    FIELD(std::vector<ObjectRuleMap>, probabilityAdjustmentMaps);

    virtual bool canSpawnObject(const ObjectSpawnData& spawn) const;
    float probabilityAdjustment(const SpawnLog& log) const;   // the nearest target decides
};

class PlatformAppearanceRules : public AppearanceRules {
public:
    FIELD(bool, sectionTransition);         // it joins two sections:
    FIELD(std::vector<int>, fromSection);   // one of these
    FIELD(std::vector<int>, toSection);     // with the one at the same place here; none: any two

    bool requireLinkedSceneObject = false;   // a scenery is made for it

    bool canSpawnObject(const ObjectSpawnData& spawn) const override;
};

class SceneAppearanceRules : public AppearanceRules {
public:
    FIELD(std::vector<PlatformPlacementRule>, linkedPlatforms);

    void linkPlatforms() const;
    bool canSpawnObject(const ObjectSpawnData& spawn) const override;
};

class CollidableAppearanceRules : public AppearanceRules {
public:
    FIELD(std::vector<PlatformPlacementRule>, avoidPlatforms);
    FIELD(int, slotPositionsMask) = 7;   // lanes in which it may lie

    bool canSpawnObject(const ObjectSpawnData& spawn) const override;
};

// Not before its first upgrade; and missions that need a power-up change how often each comes.
class PowerUpAppearanceRules : public CollidableAppearanceRules {
public:
    bool canSpawnObject(const ObjectSpawnData& spawn) const override;
};

// Without values a template is as likely as any other.
class AppearanceProbability : public Component {
public:
    FIELD(DistanceValueList, occurProbabilities);
    FIELD(DistanceValueList, noOccurProbabilities);   // how often it is left out altogether

    float getProbability(float distance);
};

int getNextObjectIndex(const ObjectSpawnData& spawn);   // drawn among all whose rules allow it; -1: none does
