#include "world/design/LevelEditor.h"

#include "base/SyncManager.h"
#include "core/files.h"
#include "core/json.h"
#include "core/world.h"

namespace {

bool refuse(const CanvasNode& node, const std::string& why) { return logError("Node " + node.name + " " + why), false; }

bool isWithin(int index, std::size_t count) { return index >= 0 && index < int(count); }

template<class Node> bool areLinksRight(const std::vector<Node>& nodes, const Node& node, const std::vector<int>& links,
                                        bool NodeKind::*output, bool NodeKind::*input) {
    if (!links.empty() && !(kindOfNode(node)->*output)) return refuse(node, "has links that its kind can't have");
    for (const int link : links) {
        if (!isWithin(link, nodes.size()))
            return refuse(node, "leads to " + std::to_string(link) + ", which is no node");
        const Node& other = nodes[std::size_t(link)];
        if (const NodeKind* kind = kindOfNode(other); kind && !(kind->*input))
            return refuse(node, "can't lead to " + other.name);
    }
    return true;
}

template<class Node> bool isRight(const std::vector<Node>& nodes, const Node& node) {
    if (!kindOfNode(node)) return refuse(node, "is of no kind that there is: " + node.id);
    const bool ahead = areLinksRight(nodes, node, node.toNextOUT, &NodeKind::toNextOUT, &NodeKind::fromPreviousIN);
    const bool back = areLinksRight(nodes, node, node.toPreviousOut, &NodeKind::toPreviousOut, &NodeKind::fromNextIN);
    return ahead && back;
}

bool isRight(const PlatformGroupCanvas& canvas) {
    bool right = true;
    for (const PlatformGroupNode& node : canvas.nodes) {
        if (!isRight(canvas.nodes, node))
            right = false;
        else if (!isWithin(node.nodeType, kindOfNode(node)->types.size()))
            right = refuse(node, "has the unknown type " + std::to_string(node.nodeType));
    }
    return right;
}

bool isRight(const GrodokAttackPatternCanvas& canvas) {
    constexpr std::size_t known = std::size_t(EnemyAttackTypes::Green) + 1;
    bool right = true;
    for (const GrodokAttackPatternNode& node : canvas.nodes) {
        right &= isRight(canvas.nodes, node);
        for (const GrodokAttackPattern& pattern : node.patterns)
            for (const EnemyAttackTypes thrown : {pattern.left, pattern.mid, pattern.right})
                if (!isWithin(int(thrown), known))
                    right = refuse(node, "throws the unknown thing " + std::to_string(int(thrown)));
    }
    return right;
}

template<class Data> Data convert(const CanvasNode& node) {
    Data data;
    data.name = node.name;
    data.forwardExitNodes = node.toNextOUT;
    data.reversedExitNodes = node.toPreviousOut;
    return data;
}

bool isDeadEnd(const NodeData& node) { return node.forwardExitNodes.empty() && node.reversedExitNodes.empty(); }

// A draft may lie anywhere, other than what the game itself reads.
std::string readDraft(const std::string& file) {
    if (!file.starts_with('/')) return readFile(file);
    const auto text = contentOf(file);
    if (!text) logProblem("there is no file " + file);
    return text.value_or("");
}

template<class Value> void readInto(Value& value, const std::string& file) {
    fromJson(readDraft(file), value, file);   // what is wrong is told
}

// Lists of records have a line for each, so that a change shows what changed.
std::string lines(const Json& value, int depth) {
    const bool isList = value.is_array() && !value.empty() && value.front().is_object();
    if (!isList && (depth == 0 || !value.is_object())) return value.dump();
    std::string text;
    for (const auto& [key, item] : value.items())
        text +=
            (text.empty() ? "\n" : ",\n") + (isList ? item.dump() : Json(key).dump() + ": " + lines(item, depth - 1));
    return isList ? "[" + text + "\n]" : "{" + text + "\n}";
}

bool write(const std::string& file, const std::string& text) {
    return replaceFile(file, text) || (logError("can't write " + file), false);
}

template<class Canvas> bool writeCanvas(const std::string& file, const Canvas& canvas) {
    Json content;
    parseJson(toJson(canvas), file, content);
    return write(file, lines(content, 1) + "\n");
}

}   // namespace

void LevelEditor::read(const std::string& folder) {
    readInto(levelDesign, folder + "/LevelDesign.json");
    readInto(platformCanvas, folder + "/PlatformGroupCanvas.json");
    readInto(attackCanvas, folder + "/GrodokAttackPatternCanvas.json");
    readInto(platformSODatas, folder + "/PlatformSOData.json");
    readInto(obstacleGroup, folder + "/ObstacleGroup.json");
}

bool LevelEditor::writeCanvases(const std::string& folder) const {
    return writeCanvas(folder + "/PlatformGroupCanvas.json", platformCanvas) &&
           writeCanvas(folder + "/GrodokAttackPatternCanvas.json", attackCanvas);
}

bool LevelEditor::assemble(const LevelDesign::Templates& templates) {
    SetPlatformData();
    LoadObstacleGroupData();
    if (!LoadCanvasToData()) return false;
    const bool isSane = SanityCheck(), isOpen = !BlockerNodeCheck();
    checkNumbers(templates);
    return isSane && isOpen && World::current().reports().empty();
}

bool LevelEditor::LoadCanvasToData() {
    const bool road = isRight(platformCanvas), fight = isRight(attackCanvas);
    if (!road || !fight) return false;
    auto& nodes = levelDesign.platformCanvasData.nodes;
    nodes.clear();
    for (const PlatformGroupNode& node : platformCanvas.nodes) {
        auto& data = nodes.emplace_back(convert<PlatformGroupNodeData>(node));
        data.nodetype = kindOfNode(node)->types[std::size_t(node.nodeType)];
        data.platforms = node.platforms;
        data.scenes = node.scenes;
    }
    auto& throws = levelDesign.grodokCanvasData.nodes;
    throws.clear();
    for (const GrodokAttackPatternNode& node : attackCanvas.nodes) {
        auto& data = throws.emplace_back(convert<GrodokAttackNodeData>(node));
        data.isStartNode = node.isStartNode;
        data.patterns = node.patterns;
    }
    SetStartNodeIndices();
    return true;
}

void LevelEditor::SetStartNodeIndices() {
    const auto placesOf = [](const auto& nodes, auto isWanted) {
        std::vector<int> places;
        for (std::size_t i = 0; i < nodes.size(); ++i)
            if (isWanted(nodes[i])) places.push_back(int(i));
        return places;
    };
    PlatformCanvasData& road = levelDesign.platformCanvasData;
    const auto isOf = [](PlatformNodeType type) {
        return [type](const PlatformGroupNodeData& node) { return node.nodetype == type; };
    };
    road.startNodeIndices = placesOf(road.nodes, isOf(PlatformNodeType::Start));
    road.portalStartNodeIndices = placesOf(road.nodes, isOf(PlatformNodeType::PortalEntry));
    GrodokCanvasData& fight = levelDesign.grodokCanvasData;
    fight.startNodeIndices = placesOf(fight.nodes, [](const GrodokAttackNodeData& node) { return node.isStartNode; });
}

void LevelEditor::SetPlatformData() {
    levelDesign.platformDatas = platformSODatas;
    for (PlatformData& layout : levelDesign.platformDatas) layout.spawnablePositionsAvailable.clear();
}

void LevelEditor::LoadObstacleGroupData() { levelDesign.obstacleGroupData = obstacleGroup.groups; }

bool LevelEditor::SanityCheck() const {
    bool sane = true;
    const auto fail = [&](const NodeData& node, const std::string& why) {
        logError("Sanity Check Failed On node " + node.name + ": " + why);
        sane = false;
    };
    for (const PlatformGroupNodeData& node : levelDesign.platformCanvasData.nodes) {
        if (node.platforms.empty()) fail(node, "it has no layouts");
        for (std::size_t i = 0; i < node.platforms.size(); ++i) {
            const std::string piece = "piece " + std::to_string(i + 1);
            if (node.platforms[i] == -1) fail(node, piece + " has no layout");
            if (i >= node.scenes.size() || node.scenes[i] == -1) fail(node, piece + " has no scenery");
        }
    }
    return sane;
}

bool LevelEditor::BlockerNodeCheck() const {
    using enum PlatformNodeType;
    bool blocks = false;
    const auto check = [&](const NodeData& node, const std::string& graph) {
        if (!isDeadEnd(node)) return;
        logError(node.name + " is Blocker Node (" + graph + " Node)");
        blocks = true;
    };
    for (const PlatformGroupNodeData& node : levelDesign.platformCanvasData.nodes)   // a ride decides where these lead
        if (node.nodetype != PortalExit && node.nodetype != FTUE) check(node, "platform");
    for (const GrodokAttackNodeData& node : levelDesign.grodokCanvasData.nodes) check(node, "grodok");
    return blocks;
}

void LevelEditor::checkNumbers(const LevelDesign::Templates& templates) const {
    LevelDesign copy = levelDesign;
    if (!copy.mend(templates)) logError("The level is no track");
}

std::string LevelEditor::text() const {
    Json level;
    parseJson(toJson(levelDesign), "the level", level);
    for (Json& layout : level["platformDatas"])
        for (const char* list : {"obstaclePositions", "coinGroupPositions", "spawnablePositions"})
            for (Json& place : layout[list]) place = {{"x", place[0]}, {"y", place[1]}, {"z", place[2]}};
    return lines(level, 2) + "\n";
}

void checkLevel(const LevelDesign::Templates& templates) {
    LevelEditor level;
    readInto(level.levelDesign, SyncManager::shippedFiles + std::string("LevelDesign.txt"));
    level.SanityCheck();
    level.BlockerNodeCheck();
    level.checkNumbers(templates);
}

bool publishLevel(const std::string& folder, const std::string& file, const LevelDesign::Templates& templates) {
    LevelEditor level;
    level.read(folder);
    return level.assemble(templates) && write(file, level.text());
}
