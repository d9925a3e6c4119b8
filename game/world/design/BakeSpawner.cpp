#include "world/design/BakeSpawner.h"

#include "world/LevelDesignHelper.h"
#include "world/design/Copies.h"
#include "world/design/PlatformConfigurator.h"

COMPONENT(BakeSpawner);

// Slopes, too, are laid flat: only what stands on them counts here.
void BakeSpawner::SpawnNode(const PlatformGroupNodeData& node) {
    constexpr int flat = 1;
    const InfiniteObjectManager& all = *InfiniteObjectManager::instance;
    const LevelDesign& level = LevelDesignHelper::instance->levelDesign;
    for (std::size_t i = 0; i < node.platforms.size(); ++i) {
        const PlatformData& layout = level.platformDatas[std::size_t(node.platforms[i])];
        const auto piece = layCopy(all.platforms, flat, *platformHolder, forward * platformLength * float(i));
        layCopy(all.scenes, node.scenes[i], *sceneHolder, piece->object->position());
        for (std::size_t k = 0; k < layout.obstacles.size(); ++k)
            if (const int index = level.anyOfGroup(layout.obstacles[k]); index >= 0)
                layCopy(all.obstacles, index, *piece->get<PlatformObject>(), layout.obstaclePositions[k]);
    }
}

void BakeSpawner::Clear() {
    PlatformConfigurator::ClearChilds(*platformHolder);
    PlatformConfigurator::ClearChilds(*sceneHolder);
}
