// The level's two graphs as they are drawn. A canvas is a file of nodes; links name them by their places in it.
#pragma once

#include "world/LevelDesign.h"

enum class TransitionNodeType { Solo, Combined };
enum class StartNodeType { Regular, PortalEntry, PortalExit, FTUE };

struct CanvasNode {
    FIELD(std::string, id);   // its kind
    FIELD(std::string, name);
    FIELD(std::vector<int>, toNextOUT);       // links ahead, to the fromPreviousIN of other nodes
    FIELD(std::vector<int>, toPreviousOut);   // links back, to their fromNextIN
};

// Kinds: "platformGroupNode", "platformGroupStart", "platformGroupEnd".
struct PlatformGroupNode : CanvasNode {
    FIELD(int, nodeType);   // TransitionNodeType, or StartNodeType
    FIELD(std::vector<int>, platforms);
    FIELD(std::vector<int>, scenes);
};

// Kind: "GrodokAttackPatternNode".
struct GrodokAttackPatternNode : CanvasNode {
    FIELD(bool, isStartNode);
    FIELD(std::vector<GrodokAttackPattern>, patterns);
};

struct PlatformGroupCanvas {
    FIELD(std::vector<PlatformGroupNode>, nodes);
};

struct GrodokAttackPatternCanvas {
    FIELD(std::vector<GrodokAttackPatternNode>, nodes);
};

struct ObstacleGroup {
    FIELD(std::vector<ObstacleGroupData>, groups);
};
