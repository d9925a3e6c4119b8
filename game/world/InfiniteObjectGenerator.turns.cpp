#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

namespace {

const PlatformObject* turnAtEnd(const TrackStretch& stretch) {
    const PlatformObject* last = stretch.platforms.top ? stretch.platforms.top->get<PlatformObject>().get() : nullptr;
    return last && (last->leftTurn || last->rightTurn) ? last : nullptr;
}

}   // namespace

bool InfiniteObjectGenerator::endsInTurn(const TrackStretch& stretch) const { return turnAtEnd(stretch); }

// Behind a crossing the road goes on to the sides until the hero has chosen one.
void InfiniteObjectGenerator::spawnBranches() {
    const PlatformObject& crossing = *turnAtEnd(history.center);
    const Vector3 toTheRight = crossing.object->right();
    if (crossing.rightTurn) spawnBranch(history.right, crossing, toTheRight);
    if (crossing.leftTurn) spawnBranch(history.left, crossing, -toTheRight);
}

void InfiniteObjectGenerator::spawnBranch(TrackStretch& branch, const PlatformObject& crossing, Vector3 direction) {
    if (endsInTurn(branch) || reachesHorizon(branch)) return;
    const Vector3 middle = direction * crossing.centerOffset.x + history.center.direction * crossing.centerOffset.z;
    branch.direction = direction;
    spawnPiece(branch, branch.platforms.top ? endOf(branch) : startOf(crossing) + middle);
}

// Answers how far the new road lies beside the hero.
Vector3 InfiniteObjectGenerator::updateSpawnDirection(Vector3 newDirection, bool setMoveDirection, bool rightTurn,
                                                      bool playerAboveTurn) {
    if (setMoveDirection) moveDirection = newDirection;
    if (!playerAboveTurn) {
        stopObjectSpawns = true;
        return zero;
    }
    const TrackStretch& taken = rightTurn ? history.right : history.left;
    if (!taken.platforms.top || !near(taken.direction, newDirection)) return zero;
    history.turn(rightTurn);
    return getTurnOffset();
}

Vector3 InfiniteObjectGenerator::getTurnOffset() const {
    const Vector3 place = history.center.platforms.top->object->position(), ahead = history.center.direction;
    const Vector3 aside = place - ahead * dot(place, ahead);
    return {aside.x, 0, aside.z};
}
