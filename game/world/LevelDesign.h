// What the endless track is built from, and which of its pieces may follow one another: data/.../LevelDesign.txt.
#pragma once

#include "world/RangedSpawnData.h"

// One layout of a piece of road. Places are within the piece.
struct PlatformData {
    FIELD(std::string, name);
    FIELD(int, platformObject) = 1;   // which road
    FIELD(std::vector<Vector3>, obstaclePositions);
    FIELD(std::vector<int>, obstacles);   // the number of a group, or of an obstacle; -1: none
    FIELD(std::vector<Vector3>, coinGroupPositions);
    FIELD(std::vector<int>, coinGroups);
    FIELD(std::vector<Vector3>, spawnablePositions);            // for single items: power-ups, letters, collectibles
    FIELD(std::vector<Vector3>, spawnablePositionsAvailable);   // empty in files: each piece of road has its own
};

// One of several obstacles, drawn each time.
struct ObstacleGroupData {
    FIELD(int, groupIndex) = -1;
    FIELD(std::vector<int>, obstacles);
};

// Nodes name each other by their positions in their graph.
struct NodeData {
    FIELD(std::string, name);
    FIELD(std::vector<int>, forwardExitNodes);
    FIELD(std::vector<int>, reversedExitNodes);   // where there is no way forward
    FIELD(int, historyIndex) = -1;                // the exit taken last

    int GetNextNode();   // any exit but the one taken last
};

enum class StartNodeType { Regular, PortalEntry, PortalExit, FTUE };
enum class PlatformNodeType { SoloTransition, Start, End, PortalEntry, PortalExit, FTUE, CombinedTransition };

struct PlatformGroupNodeData : NodeData {
    FIELD(PlatformNodeType, nodetype) = PlatformNodeType::SoloTransition;
    FIELD(std::vector<int>, platforms);   // layouts, in the order in which they are laid
    FIELD(std::vector<int>, scenes);      // the town beside each of them
};

enum class EnemyAttackTypes { None, SmallRed, LargeRed, Green };

struct GrodokAttackPattern {
    FIELD(EnemyAttackTypes, left) = EnemyAttackTypes::None;
    FIELD(EnemyAttackTypes, mid) = EnemyAttackTypes::None;
    FIELD(EnemyAttackTypes, right) = EnemyAttackTypes::None;
    FIELD(std::vector<float>, distance) = {4, 4, 4};
    FIELD(float, duration) = 4;
};

struct GrodokAttackNodeData : NodeData {
    FIELD(bool, isStartNode);
    FIELD(std::vector<GrodokAttackPattern>, patterns);
};

struct CanvasData {
    FIELD(std::vector<int>, startNodeIndices);

    int GetStartNode();   // any but the last one

private:
    int startHistory = -1;
};

struct PlatformCanvasData : CanvasData {
    FIELD(std::vector<int>, portalStartNodeIndices);
    FIELD(std::vector<PlatformGroupNodeData>, nodes);

    int nodeOfType(PlatformNodeType type) const;   // the first one with any road; -1: none
};

struct GrodokCanvasData : CanvasData {
    FIELD(std::vector<GrodokAttackNodeData>, nodes);
    FIELD(int, grodokHealth) = 5;
    FIELD(int, reward) = 1000;
    FIELD(float, battleTimeLimit) = 60;
};

struct LevelDesign {
    FIELD(std::vector<PlatformData>, platformDatas);
    FIELD(std::vector<RangedSpawnData>, rangedSpawnDatas);   // power-ups, letters, collectibles, festival items, portal
    FIELD(std::vector<ObstacleGroupData>, obstacleGroupData);
    FIELD(PlatformCanvasData, platformCanvasData);
    FIELD(GrodokCanvasData, grodokCanvasData);

    // How many templates of each kind the game has, and which obstacles a ride needs to go on.
    struct Templates {
        std::size_t platforms, scenes, obstacles, coins;
        std::vector<int> gates, lessonEnds;
    };
    // Takes out what names things that don't exist, and tells the log. False: the rest is no track.
    bool mend(const Templates& templates);

    const ObstacleGroupData* group(int index) const;   // none: it is an obstacle's own number
    int anyOfGroup(int index) const;                   // that number, or one of the group's

private:
    void mendFight();
    void mendPieces(PlatformGroupNodeData& node, const Templates& templates);
    void closeEndlessWay(PlatformGroupNodeData& node, const Templates& templates);
    bool lays(const PlatformGroupNodeData& node, const std::vector<int>& things) const;
};
