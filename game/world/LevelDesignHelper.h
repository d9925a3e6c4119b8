#pragma once

#include "world/LevelDesign.h"

class InfiniteObjectManager;

// Loads the level, and knows where the walk through it begins, leaves for the boss and comes back.
class LevelDesignHelper : public Component {
public:
    STATIC(Ref<LevelDesignHelper>, instance);

    FIELD(Ref<InfiniteObjectManager>, infiniteObjectManager);

    LevelDesign levelDesign;

    void onCreate() override;
    bool take(LevelDesign& design);   // false: that is no track, and the old level stays

    PlatformGroupNodeData& node(int index) { return levelDesign.platformCanvasData.nodes[std::size_t(index)]; }
    int GetStartNode();
    int GetNextNode(int activeNode);
    bool hasLesson() const;
    int GetFtueNode();   // of the first ride ever
    bool hasPortal() const { return !levelDesign.platformCanvasData.portalStartNodeIndices.empty(); }
    int GetPortalStartNode(int lastActiveIndex);
    int GetPortalEndNode();

private:
    int lastActivePlatformNode = 0;   // left for the boss
    std::string startLayout;          // of the last ride
};
