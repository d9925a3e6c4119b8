// The level's two graphs as they are drawn. A canvas is a file of nodes; links name them by their places in it.
#pragma once

#include "world/LevelDesign.h"

#include <algorithm>

enum class TransitionNodeType { Solo, Combined };

// What all nodes of a kind have in common. Links lead from an output to the input of the same colour.
struct NodeKind {
    std::string_view id, title;
    int width;
    bool fromPreviousIN, toNextOUT, toPreviousOut, fromNextIN;
    std::vector<PlatformNodeType> types;   // by the node's own setting
};

struct CanvasNode {
    FIELD(std::string, id);   // its kind
    FIELD(std::string, name);
    FIELD(std::vector<int>, toNextOUT);       // links ahead, to the fromPreviousIN of other nodes
    FIELD(std::vector<int>, toPreviousOut);   // links back, to their fromNextIN
};

struct PlatformGroupNode : CanvasNode {
    static const std::vector<NodeKind> kinds;
    static constexpr const char* forwardColour = "cyan";

    FIELD(int, nodeType);   // TransitionNodeType, or StartNodeType
    FIELD(std::vector<int>, platforms);
    FIELD(std::vector<int>, scenes);

    bool isStart() const { return id == "platformGroupStart"; }
    void OnLoadPlatformSelection(const PlatformGroupNode& other) { platforms = other.platforms; }
    void OnLoadSceneSelection(const PlatformGroupNode& other);   // each town gets its piece of road
    void OnLoadDataSelection(const PlatformGroupNode& other);
};

struct GrodokAttackPatternNode : CanvasNode {
    static const std::vector<NodeKind> kinds;
    static constexpr const char* forwardColour = "green";

    FIELD(bool, isStartNode);
    FIELD(std::vector<GrodokAttackPattern>, patterns);

    bool isStart() const { return isStartNode; }
    void OnLoadDataSelection(const GrodokAttackPatternNode& other) { patterns = other.patterns; }
};

struct PlatformGroupCanvas {
    FIELD(std::vector<PlatformGroupNode>, nodes);

    // -2 asks for the node ahead, -1 for the one before, which only a node that leads back knows. None: there is none.
    const PlatformGroupNode* Input(std::size_t node, int inputValue) const;
};

struct GrodokAttackPatternCanvas {
    FIELD(std::vector<GrodokAttackPatternNode>, nodes);
};

struct ObstacleGroup {
    FIELD(std::vector<ObstacleGroupData>, groups);
};

template<class Node> const NodeKind* kindOfNode(const Node& node) {
    const auto found = std::ranges::find(Node::kinds, node.id, &NodeKind::id);
    return found == Node::kinds.end() ? nullptr : &*found;
}

// With the same content, and no links yet.
template<class Node> Node duplicate(const Node& node, const std::string& name) {
    Node copy;
    copy.id = node.id;
    copy.name = name;
    copy.OnLoadDataSelection(node);
    return copy;
}
