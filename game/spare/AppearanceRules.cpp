#include "spare/AppearanceRules.h"

#include "base/DataManager.h"
#include "missions/MissionManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/PlatformObject.h"
#include "world/PowerUpObject.h"

#include <algorithm>
#include <cmath>
#include <limits>

COMPONENT(AppearanceRules);
COMPONENT(PlatformAppearanceRules);
COMPONENT(SceneAppearanceRules);
COMPONENT(CollidableAppearanceRules);
COMPONENT(PowerUpAppearanceRules);
COMPONENT(AppearanceProbability);

void SpawnLog::objectSpawned(const InfiniteObject& original, ObjectType type) {
    Spawn& kind = kinds[std::size_t(type)];
    kind = templates[&original] = {type, kind.number + 1, totalDistance};
    if (type != ObjectType::Platform) return;
    totalDistance += original.get<PlatformObject>()->overrideSize.z;
    platform = &original;
}

SpawnLog::Spawn SpawnLog::lastOf(const InfiniteObject* original) const {
    const auto found = templates.find(original);
    return found == templates.end() ? Spawn{} : found->second;
}

bool ScoreObjectCountRule::canSpawnObject(const ObjectSpawnData& spawn, const SpawnLog::Spawn& target) const {
    const SpawnLog& log = spawn.log;
    if (!probability.withinDistance(log.totalDistance)) return true;
    const auto isFar = [&](const SpawnLog::Spawn& last) {
        return last.number < 0 || log.totalDistance - last.distance > float(minDistance);
    };
    if (minDistanceSameObjectType && !isFar(log.kinds[std::size_t(spawn.type)])) return false;
    return target.number < 0 || (log.laidSince(target) > minObjectSeparation && isFar(target));
}

bool ScoreObjectCountRule::concerns(const SpawnLog& log, const SpawnLog::Spawn& target) const {
    return (minObjectSeparation == 0 || log.laidSince(target) <= minObjectSeparation) &&
           (minDistance == 0 || log.totalDistance - target.distance <= float(minDistance));
}

bool AppearanceRules::canSpawnObject(const ObjectSpawnData& spawn) const {
    if (!sections.empty() && std::ranges::find(sections, spawn.section) == sections.end()) return false;
    return std::ranges::all_of(avoidObjectRuleMaps, [&](const ObjectRuleMap& map) {
        return std::ranges::all_of(map.rules, [&](const ScoreObjectCountRule& rule) {
            return rule.canSpawnObject(spawn, spawn.log.lastOf(map.targetObject));
        });
    });
}

float AppearanceRules::probabilityAdjustment(const SpawnLog& log) const {
    float result = 1, nearest = std::numeric_limits<float>::max();
    for (const ObjectRuleMap& map : probabilityAdjustmentMaps) {
        const SpawnLog::Spawn target = log.lastOf(map.targetObject);
        const float away = log.totalDistance - target.distance;
        if (target.number < 0 || away >= nearest) continue;
        const auto rule = std::ranges::find_if(map.rules, [&](const auto& one) { return one.concerns(log, target); });
        if (rule == map.rules.end()) continue;
        result = rule->probability.getValue(log.totalDistance);
        nearest = away;
    }
    return result;
}

bool PlatformAppearanceRules::canSpawnObject(const ObjectSpawnData& spawn) const {
    if (!AppearanceRules::canSpawnObject(spawn) || sectionTransition != spawn.sectionTransition) return false;
    const std::size_t pairs = std::min(fromSection.size(), toSection.size());
    if (!sectionTransition || pairs == 0) return true;
    for (std::size_t i = 0; i < pairs; ++i)
        if (fromSection[i] == spawn.prevSection && toSection[i] == spawn.section) return true;
    return false;
}

void SceneAppearanceRules::linkPlatforms() const {
    for (const PlatformPlacementRule& rule : linkedPlatforms)
        rule.platform->get<PlatformAppearanceRules>()->requireLinkedSceneObject = true;
}

bool SceneAppearanceRules::canSpawnObject(const ObjectSpawnData& spawn) const {
    const InfiniteObject* road = spawn.log.platform;
    if (!road || !AppearanceRules::canSpawnObject(spawn)) return false;
    if (!road->get<PlatformAppearanceRules>()->requireLinkedSceneObject) return linkedPlatforms.empty();
    return std::ranges::any_of(linkedPlatforms, [&](const auto& rule) { return rule.canSpawnObject(road); });
}

bool CollidableAppearanceRules::canSpawnObject(const ObjectSpawnData& spawn) const {
    return (spawn.slotPositions & slotPositionsMask) != 0 && AppearanceRules::canSpawnObject(spawn) &&
           std::ranges::all_of(avoidPlatforms,
                               [&](const auto& rule) { return rule.canSpawnObject(spawn.log.platform); });
}

bool PowerUpAppearanceRules::canSpawnObject(const ObjectSpawnData& spawn) const {
    const PowerUpTypes type = get<PowerUpObject>()->powerUpType;
    if (DataManager::instance->getPowerUpLevel(type) == 0 || !CollidableAppearanceRules::canSpawnObject(spawn))
        return false;
    MissionManager& missions = *MissionManager::instance;
    const int wanted = InfiniteObjectGenerator::instance->PowerUpProbabilityIfInMission;
    if (missions.DoesActiveMissionContainPowerUp(type)) return randomInt(0, 100) < wanted;
    if (missions.DoesActiveMissionsContainAnyPowerUp()) return randomInt(0, 100) >= wanted;
    return true;
}

float AppearanceProbability::getProbability(float distance) {
    const auto at = [&](DistanceValueList& values) {
        values.reset();   // askers may stand anywhere on the road
        return values.getValue(distance);
    };
    if (randomFloat(0, 1) < at(noOccurProbabilities)) return 0;
    return occurProbabilities.count() == 0 ? 1 : at(occurProbabilities);
}

int getNextObjectIndex(const ObjectSpawnData& spawn) {
    const InfiniteObjectManager& manager = *InfiniteObjectManager::instance;
    for (const auto& scene : manager.scenes) scene->get<SceneAppearanceRules>()->linkPlatforms();
    std::vector<float> reached;   // the sum of all chances up to each
    float sum = 0;
    for (const auto& original : manager.templatesOf(spawn.type)) {
        const auto rules = original->get<AppearanceRules>();
        if (rules->canSpawnObject(spawn))
            sum += original->get<AppearanceProbability>()->getProbability(spawn.log.totalDistance) *
                   rules->probabilityAdjustment(spawn.log);
        reached.push_back(sum);
    }
    if (sum <= 0) return -1;
    return int(std::ranges::upper_bound(reached, randomFloat(0, std::nextafter(sum, 0.0f))) - reached.begin());
}
