#include "world/LevelDesignHelper.h"

#include "base/SyncManager.h"
#include "world/InfiniteObjectManager.h"

#include <algorithm>

COMPONENT(LevelDesignHelper);

void LevelDesignHelper::onCreate() {
    instance = this;
    const std::string file = "LevelDesign.txt";
    if (LevelDesign newest; SyncManager::ReadDataFromPlugin(file, newest) && take(newest)) return;
    logProblem("The newest LevelDesign.txt is no track: the one that came with the game is used");
    LevelDesign shipped;
    if (!fromJson(readFile(SyncManager::shippedFiles + file), shipped, file) || !take(shipped))
        logError("The LevelDesign.txt that came with the game is no track");
}

bool LevelDesignHelper::take(LevelDesign& design) {
    const InfiniteObjectManager& manager = *infiniteObjectManager;
    if (!design.mend({manager.platforms.size(), manager.scenes.size(), manager.obstacles.size(), manager.coins.size()}))
        return false;
    levelDesign = std::move(design);
    levelDesign.grodokCanvasData.reward = std::max(levelDesign.grodokCanvasData.reward, 0);
    return true;
}

int LevelDesignHelper::nodeOfType(PlatformNodeType type) const {
    const auto& nodes = levelDesign.platformCanvasData.nodes;
    const auto found = std::find_if(nodes.begin(), nodes.end(), [&](const PlatformGroupNodeData& node) {
        return node.nodetype == type && !node.platforms.empty();
    });
    return found == nodes.end() ? -1 : int(found - nodes.begin());
}

// Other obstacles than last time: districts share their layouts.
int LevelDesignHelper::GetStartNode() {
    const auto layout = [this](int start) {
        return levelDesign.platformDatas[std::size_t(node(start).platforms.front())].name;
    };
    std::vector<int> others = levelDesign.platformCanvasData.startNodeIndices;
    std::erase_if(others, [&](int start) { return layout(start) == startLayout; });
    const int start = others.empty() ? levelDesign.platformCanvasData.GetStartNode()
                                     : others[std::size_t(randomInt(0, int(others.size())))];
    startLayout = layout(start);
    return start;
}

int LevelDesignHelper::GetNextNode(int activeNode) { return node(activeNode).GetNextNode(); }

int LevelDesignHelper::GetFtueNode() {
    const int start = GetStartNode(), tutorial = nodeOfType(PlatformNodeType::FTUE);
    if (tutorial < 0) return start;
    node(tutorial).forwardExitNodes = {start};
    return tutorial;
}

bool LevelDesignHelper::hasPortal() const {
    return !levelDesign.platformCanvasData.portalStartNodeIndices.empty() &&
           nodeOfType(PlatformNodeType::PortalExit) >= 0;
}

int LevelDesignHelper::GetPortalStartNode(int lastActiveIndex) {
    lastActivePlatformNode = lastActiveIndex;
    return levelDesign.platformCanvasData.portalStartNodeIndices[0];
}

// The track goes on as if the boss had never been there.
int LevelDesignHelper::GetPortalEndNode() {
    const int next = GetNextNode(lastActivePlatformNode), exit = nodeOfType(PlatformNodeType::PortalExit);
    if (exit < 0) return next;
    node(exit).forwardExitNodes = {next};
    return exit;
}
