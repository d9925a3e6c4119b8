#include "world/LevelDesignHelper.h"

#include "base/SyncManager.h"
#include "world/InfiniteObjectManager.h"

#include <algorithm>

COMPONENT(LevelDesignHelper);

// All that is left when no level can be read.
static LevelDesign emptyRoad() {
    LevelDesign level;
    level.platformDatas.resize(1);
    level.rangedSpawnDatas.resize(5);
    level.platformCanvasData.startNodeIndices = {0};
    PlatformGroupNodeData& node = level.platformCanvasData.nodes.emplace_back();
    node.forwardExitNodes = node.platforms = node.scenes = {0};
    return level;
}

void LevelDesignHelper::onCreate() {
    instance = this;
    levelDesign = emptyRoad();
    const std::string file = "LevelDesign.txt";
    if (LevelDesign newest; SyncManager::ReadDataFromPlugin(file, newest) && take(newest)) return;
    logProblem("The newest LevelDesign.txt is no track: the one that came with the game is used");
    LevelDesign shipped;
    if (!fromJson(readFile(SyncManager::shippedFiles + file), shipped, file) || !take(shipped))
        logError("The LevelDesign.txt that came with the game is no track");
}

bool LevelDesignHelper::take(LevelDesign& design) {
    if (!design.mend(infiniteObjectManager->templatesForLevel())) return false;
    levelDesign = std::move(design);
    levelDesign.grodokCanvasData.reward = std::max(levelDesign.grodokCanvasData.reward, 0);
    return true;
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

bool LevelDesignHelper::hasLesson() const {
    return levelDesign.platformCanvasData.nodeOfType(PlatformNodeType::FTUE) >= 0;
}

int LevelDesignHelper::GetFtueNode() {
    const int start = GetStartNode(), tutorial = levelDesign.platformCanvasData.nodeOfType(PlatformNodeType::FTUE);
    if (tutorial < 0) return start;
    node(tutorial).forwardExitNodes = {start};
    return tutorial;
}

int LevelDesignHelper::GetPortalStartNode(int lastActiveIndex) {
    lastActivePlatformNode = lastActiveIndex;
    return levelDesign.platformCanvasData.portalStartNodeIndices[0];
}

// The track goes on as if the boss had never been there.
int LevelDesignHelper::GetPortalEndNode() {
    const int next = GetNextNode(lastActivePlatformNode),
              exit = levelDesign.platformCanvasData.nodeOfType(PlatformNodeType::PortalExit);
    if (exit < 0) return next;
    node(exit).forwardExitNodes = {next};
    return exit;
}
