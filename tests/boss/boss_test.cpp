#include "../hits/game.h"

#include "boss/AIBrain.h"
#include "boss/AIMotor.h"
#include "world/ObstacleObject.h"

#include <cstdlib>

namespace {

// What one sees of him: slim, and low while he slides.
const ObstacleObject* obstacleAround(const AIBrain& enemy) {
    const Vector3 feet = enemy.object->position();
    const float height = enemy.get<AIMotor>()->isSliding ? 0.5f : 1.1f;
    const Vector3 low = feet + Vector3(-0.2f, 0.1f, -0.1f), high = feet + Vector3(0.2f, height, 0.1f);
    for (const Object* root : World::current().roots())
        for (ObstacleObject* obstacle : root->getAllInChildren<ObstacleObject>()) {
            const auto body = obstacle->get<BoxCollider>();
            if (!body || obstacle->GetObstacleType() == ObstacleObject::ObstacleType::NONE) continue;
            const Bounds box = body->bounds();
            bool meets = true;
            for (int axis = 0; axis < 3; ++axis) meets &= box.low[axis] < high[axis] && box.high[axis] > low[axis];
            if (meets) return obstacle;
        }
    return nullptr;
}

TEST(Enemy, GoesAroundWhatLiesOnTheRoad) {
    Ride run;
    run.game->godMode = true;
    const AIBrain& enemy = *run.game->enemy;
    int inside = 0;
    for (int frame = 0; frame < 3 * 3600; ++frame) {
        run.wait(World::frameLength * 1.01);
        if (enemy.activeState == AIStates::RunFar) inside += obstacleAround(enemy) != nullptr;
    }
    EXPECT_GT(run.hero().totalMoveDistance, 3000);
    EXPECT_LE(inside, 2);   // frames
}

}   // namespace
