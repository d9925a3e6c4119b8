#include "world/design/Canvas.h"

using enum PlatformNodeType;

const std::vector<NodeKind> PlatformGroupNode::kinds = {
    {"platformGroupNode", "Platform Group Node", 300, true, true, true, true, {SoloTransition, CombinedTransition}},
    {"platformGroupStart",
     "Platform Group Start",
     300,
     false,
     true,
     false,
     true,
     {Start, PortalEntry, PortalExit, FTUE}},
    {"platformGroupEnd", "Platform Group End", 250, true, false, true, false, {End}},
};

const std::vector<NodeKind> GrodokAttackPatternNode::kinds = {
    {"GrodokAttackPatternNode", "Attack Pattern Node", 320, true, true, true, true, {}},
};

void PlatformGroupNode::OnLoadSceneSelection(const PlatformGroupNode& other) {
    if (other.scenes.size() < platforms.size())
        platforms = other.platforms;
    else
        platforms.resize(other.scenes.size());
    scenes = other.scenes;
}

void PlatformGroupNode::OnLoadDataSelection(const PlatformGroupNode& other) {
    platforms = other.platforms;
    scenes = other.scenes;
}

const PlatformGroupNode* PlatformGroupCanvas::Input(std::size_t node, int inputValue) const {
    const auto isAvailable = [&](const std::vector<int>& links) {
        return !links.empty() && links[0] >= 0 && links[0] < int(nodes.size());
    };
    const PlatformGroupNode& here = nodes[node];
    if (inputValue == -2) return isAvailable(here.toNextOUT) ? &nodes[std::size_t(here.toNextOUT[0])] : nullptr;
    if (inputValue != -1 || !isAvailable(here.toPreviousOut)) return nullptr;
    const auto before = std::ranges::find_if(
        nodes, [&](const PlatformGroupNode& one) { return std::ranges::count(one.toNextOUT, int(node)) > 0; });
    return before == nodes.end() ? nullptr : &*before;
}
