#include "world/LevelDesign.h"

#include <algorithm>

namespace {

// Any position in a list, but not the one of last time.
int drawOther(std::size_t count, int& last) {
    const int size = int(count);
    int next = randomInt(0, size);
    if (size > 1 && last >= 0 && last < size) {
        next = randomInt(0, size - 1);
        if (next >= last) ++next;
    }
    return last = next;
}

bool isWithin(int index, std::size_t count) { return index >= 0 && index < int(count); }

void tell(const std::string& where, const std::string& what) { logProblem("LevelDesign: " + where + " " + what); }

// Takes out the numbers that name nothing.
template<class Good> void keep(std::vector<int>& list, const std::string& owner, const std::string& what, Good isGood) {
    const auto isBad = [&](int index) { return !isGood(index); };
    if (const auto count = std::erase_if(list, isBad))
        tell(owner, "names " + std::to_string(count) + " unknown " + what);
}

// Things and their places are paired lists. What has no place, or doesn't exist, is not laid.
template<class Good>
void keepPairs(std::vector<int>& things, std::vector<Vector3>& places, const std::string& owner, Good isGood) {
    if (things.size() != places.size()) tell(owner, "has things without places, or places without things");
    things.resize(std::min(things.size(), places.size()));
    places.resize(things.size());
    for (int& thing : things) {
        if (thing == -1 || isGood(thing)) continue;
        tell(owner, "names the unknown thing " + std::to_string(thing));
        thing = -1;
    }
}

template<class Canvas, class Good> void keepExits(Canvas& canvas, Good isGood) {
    for (NodeData& node : canvas.nodes) {
        keep(node.forwardExitNodes, node.name, "nodes ahead", isGood);
        keep(node.reversedExitNodes, node.name, "nodes to go back to", isGood);
    }
    keep(canvas.startNodeIndices, "the graph", "nodes to start at", isGood);
}

// Only what the hero sends back does.
bool beatsBoss(const GrodokAttackPattern& thrown) {
    using enum EnemyAttackTypes;
    return thrown.left == Green || thrown.mid == Green || thrown.right == Green;
}

}   // namespace

int NodeData::GetNextNode() {
    const std::vector<int>& exits = forwardExitNodes.empty() ? reversedExitNodes : forwardExitNodes;
    if (exits.empty()) {
        logError("Node " + name + " Is Blocker");
        return 0;
    }
    return exits.size() == 1 ? exits[0] : exits[std::size_t(drawOther(exits.size(), historyIndex))];
}

int CanvasData::GetStartNode() {
    return startNodeIndices[std::size_t(drawOther(startNodeIndices.size(), startHistory))];
}

int PlatformCanvasData::nodeOfType(PlatformNodeType type) const {
    const auto found = std::ranges::find_if(
        nodes, [&](const PlatformGroupNodeData& node) { return node.nodetype == type && !node.platforms.empty(); });
    return found == nodes.end() ? -1 : int(found - nodes.begin());
}

bool LevelDesign::mend(const Templates& templates) {
    for (ObstacleGroupData& group : obstacleGroupData)
        keep(group.obstacles, "group " + std::to_string(group.groupIndex), "obstacles",
             [&](int index) { return isWithin(index, templates.obstacles); });
    std::erase_if(obstacleGroupData, [](const ObstacleGroupData& group) { return group.obstacles.empty(); });

    for (PlatformData& layout : platformDatas) {
        keepPairs(layout.obstacles, layout.obstaclePositions, layout.name,
                  [&](int index) { return group(index) || isWithin(index, templates.obstacles); });
        keepPairs(layout.coinGroups, layout.coinGroupPositions, layout.name,
                  [&](int index) { return isWithin(index, templates.coins); });
    }

    PlatformCanvasData& canvas = platformCanvasData;
    for (PlatformGroupNodeData& node : canvas.nodes) mendPieces(node, templates), closeEndlessWay(node, templates);
    const auto hasPieces = [&](int index) {
        return isWithin(index, canvas.nodes.size()) && !canvas.nodes[std::size_t(index)].platforms.empty();
    };
    keepExits(canvas, hasPieces);
    keep(canvas.portalStartNodeIndices, "the graph", "nodes of the portal", hasPieces);
    mendFight();

    return rangedSpawnDatas.size() >= 5 && !canvas.startNodeIndices.empty() && hasPieces(0);
}

// Each node throws something and leads on. Without a first one, anything that beats him, or a way back, the boss's gate
// stays away.
void LevelDesign::mendFight() {
    auto& nodes = grodokCanvasData.nodes;
    keepExits(grodokCanvasData,
              [&](int index) { return isWithin(index, nodes.size()) && !nodes[std::size_t(index)].patterns.empty(); });
    const std::vector<int>& starts = grodokCanvasData.startNodeIndices;
    const bool leadsBack = platformCanvasData.nodeOfType(PlatformNodeType::PortalExit) >= 0;
    const bool canBeBeaten = !starts.empty() && std::ranges::any_of(nodes, [](const GrodokAttackNodeData& node) {
        return std::ranges::any_of(node.patterns, beatsBoss);
    });
    if (auto& portals = platformCanvasData.portalStartNodeIndices; !portals.empty() && !(canBeBeaten && leadsBack)) {
        tell("the boss", leadsBack ? "has nothing to throw that beats him" : "has no way back to the road");
        portals.clear();
    }
    for (GrodokAttackNodeData& node : nodes) {
        if (node.forwardExitNodes.empty() && node.reversedExitNodes.empty()) node.forwardExitNodes = starts;
        for (GrodokAttackPattern& pattern : node.patterns) pattern.distance.resize(3, 4);
    }
}

// Each piece of road has its town; a pair of which one is missing is not laid.
void LevelDesign::mendPieces(PlatformGroupNodeData& node, const Templates& templates) {
    std::vector<int> platforms, scenes;
    for (std::size_t i = 0; i < node.platforms.size(); ++i) {
        const int layout = node.platforms[i], scene = i < node.scenes.size() ? node.scenes[i] : -1;
        if (!isWithin(layout, platformDatas.size()) || !isWithin(scene, templates.scenes) ||
            !isWithin(platformDatas[std::size_t(layout)].platformObject, templates.platforms)) {
            tell(node.name, "has a piece that can't be laid: layout " + std::to_string(layout) + ", scenery " +
                                std::to_string(scene));
            continue;
        }
        platforms.push_back(layout);
        scenes.push_back(scene);
    }
    node.platforms = std::move(platforms);
    node.scenes = std::move(scenes);
}

// Behind a portal without its gate the road would stay empty, and a lesson without its last sign would never be over.
void LevelDesign::closeEndlessWay(PlatformGroupNodeData& node, const Templates& templates) {
    using enum PlatformNodeType;
    const bool isPortal = node.nodetype == PortalEntry || node.nodetype == PortalExit;
    if (node.platforms.empty() || (!isPortal && node.nodetype != FTUE)) return;
    if (lays(node, isPortal ? templates.gates : templates.lessonEnds)) return;
    tell(node.name, isPortal ? "has lost its gate" : "has lost the sign that ends the lesson");
    node.platforms.clear();
}

bool LevelDesign::lays(const PlatformGroupNodeData& node, const std::vector<int>& things) const {
    const auto isMeant = [&](int index) { return std::ranges::find(things, index) != things.end(); };
    return std::ranges::any_of(node.platforms, [&](int layout) {
        return std::ranges::any_of(platformDatas[std::size_t(layout)].obstacles, [&](int index) {
            const ObstacleGroupData* any = group(index);
            return any ? std::ranges::all_of(any->obstacles, isMeant) : isMeant(index);
        });
    });
}

const ObstacleGroupData* LevelDesign::group(int index) const {
    const auto found = std::find_if(obstacleGroupData.begin(), obstacleGroupData.end(),
                                    [&](const ObstacleGroupData& group) { return group.groupIndex == index; });
    return found == obstacleGroupData.end() ? nullptr : &*found;
}

int LevelDesign::anyOfGroup(int index) const {
    const ObstacleGroupData* any = group(index);
    return any ? any->obstacles[std::size_t(randomInt(0, int(any->obstacles.size())))] : index;
}
