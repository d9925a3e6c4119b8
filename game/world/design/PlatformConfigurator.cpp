#include "world/design/PlatformConfigurator.h"

#include "world/LevelDesignHelper.h"
#include "world/design/Copies.h"

COMPONENT(PlatformConfigurator);

namespace {

// Calls `lay` with the number and place of each thing that is set.
template<class Lay>
void layAll(const std::vector<int>& things, const std::vector<Vector3>& places, const std::string& kind, Lay lay) {
    for (std::size_t i = 0; i < things.size(); ++i) {
        if (things[i] < 0)
            logError(kind + " Index " + std::to_string(i) + " is not Set");
        else
            lay(things[i], places[i]);
    }
}

}   // namespace

void PlatformConfigurator::SpawnToShow() {
    ClearSpawn();
    const LevelDesign& level = LevelDesignHelper::instance->levelDesign;
    const InfiniteObjectManager& all = *InfiniteObjectManager::instance;
    const auto piece = layCopy(all.platforms, platformData->platformObject, *platformHolder, zero);
    PlatformObject& road = *piece->get<PlatformObject>();
    if (sceneIndex >= 0) layCopy(all.scenes, sceneIndex, *sceneHolder, piece->object->position());
    layAll(platformData->obstacles, platformData->obstaclePositions, "Obstacle",
           [&](int index, Vector3 place) { layCopy(all.obstacles, level.anyOfGroup(index), road, place); });
    layAll(platformData->coinGroups, platformData->coinGroupPositions, "CoinGroup",
           [&](int index, Vector3 place) { layCopy(all.coins, index, road, place); });
    for (const Vector3& place : platformData->spawnablePositions) layCopy(all.powerUps, 0, road, place);
}

void PlatformConfigurator::ClearSpawn() {
    ClearChilds(*platformHolder);
    ClearChilds(*sceneHolder);
}

void PlatformConfigurator::ClearChilds(Object& parent) {
    while (!parent.children().empty()) {
        Object* last = parent.children().back();
        if (const auto road = last->get<PlatformObject>())
            road->ClearAllCollidables();   // some belong to the game's pools
        last->destroyNow();
    }
}
