#include "world/PathCheck.h"

#include "world/InfiniteObjectGenerator.h"

COMPONENT(PathCheck);

void PathCheck::onCreate() {
    body = get<LaneBody>();
    mask = layers({"Obstacle", "MovingObstacle"});
}

PathCheck::Sight PathCheck::nextObstacle(SlotPosition lane) const { return look(lane, false); }
PathCheck::Sight PathCheck::nextWall(SlotPosition lane) const { return look(lane, true); }

PathCheck::Sight PathCheck::look(SlotPosition lane, bool onlyWalls) const {
    using enum ObstacleObject::ObstacleType;
    Vector3 from = object->position() + up * 0.5f;
    const float begin = from.z, end = begin + castDistance;
    from.x = body->laneX(lane);
    while (from.z < end) {
        const Hit hit = castBox(from, {castWidth, 1, 0}, forward, end - from.z, mask);
        if (!hit) break;
        const auto obstacle = hit.object()->getInParents<ObstacleObject>();
        const auto type = obstacle ? obstacle->GetObstacleType() : NONE;
        from.z += hit.distance;
        if (type == MUST_AVOID || (type != NONE && !onlyWalls)) return {obstacle, from.z - begin};
        from.z += 0.01f;   // a cast doesn't see that in which it begins, but all behind its front
    }
    return {nullptr, castDistance};
}

bool PathCheck::isOpenBeside(bool right, float ahead) const {
    const float lane = InfiniteObjectGenerator::instance->slotDistance, heels = 0.5f;
    const Vector3 middle = object->position() + up + forward * ((ahead - heels) / 2);
    return !castBox(middle, {0.1f, 0.9f, (ahead + heels) / 2}, engine::right * (right ? 1.f : -1.f), lane, mask);
}
