#include "run/TestRider.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/GUIManager.h"
#include "world/InfiniteObjectGenerator.h"

COMPONENT(TestRider);

namespace {

constexpr float belowHandlebar = 0.3f, atHead = 1.2f;   // above the ground

Hit look(Vector3 from, float height, float sight) {
    from.y += height;
    return castBox(from, {0.35f, 0.1f, 0.1f}, forward, sight, layers({"Obstacle", "MovingObstacle"}));
}

bool isWall(const Hit& hit, float ground) {
    const Bounds bounds = hit.collider->bounds();
    return bounds.low.y < ground + belowHandlebar && bounds.high.y > ground + atHead;
}

}   // namespace

void TestRider::onFrame() {
    GameManager& game = *GameManager::instance;
    if (game.guiManager && game.guiManager->guiState == GUIState::EndGame) return game.restartGame(true);
    hero = PlayerController::instance;
    const float speed = hero->forwardSpeed / frameTime();
    if (!game.gameActive || game.gamePaused || speed <= 0 || hero->inAir()) return;
    const float wall = wayToWall(int(hero->currentSlotPosition));
    if (wall < speed * turnAhead) goAround(wall);
    followTheRoad(speed);
}

// How far it is to the first thing in a lane that has to be gone around.
float TestRider::wayToWall(int lane) const {
    Vector3 from = hero->object->position();
    const float ground = from.y, begin = from.z;
    from.x = InfiniteObjectGenerator::instance->slotDistance * float(lane);
    for (int thing = 0; thing < 6; ++thing) {
        const Hit hit = look(from, atHead, begin + sight - from.z);
        if (!hit) break;
        if (isWall(hit, ground)) return from.z + hit.distance - begin;
        from.z = hit.collider->bounds().high.z;
    }
    return sight;
}

bool TestRider::isFreeBeside(int lane) const {
    const Vector3 from = hero->object->position() + Vector3(0, 1, 0);
    const float way = InfiniteObjectGenerator::instance->slotDistance;
    const Vector3 aside = right * (lane > int(hero->currentSlotPosition) ? 1.f : -1.f);
    return !castBox(from, {0.1f, 0.9f, 1.5f}, aside, way, layers({"Obstacle", "MovingObstacle"}));
}

void TestRider::goAround(float wall) {
    const int here = int(hero->currentSlotPosition);
    int best = here;
    for (const int lane : {here - 1, here + 1}) {
        if (lane < -1 || lane > 1 || !isFreeBeside(lane)) continue;
        const float way = wayToWall(lane);
        if (way > wall + 2) best = lane, wall = way;
    }
    if (best != here) hero->changeSlots(best > here);
}

void TestRider::followTheRoad(float speed) {
    const Vector3 place = hero->object->position();
    const Hit low = look(place, belowHandlebar, speed * jumpAhead), high = look(place, atHead, speed * slideAhead);
    if (low && !isWall(low, place.y)) hero->jump(false);
    if (high && !isWall(high, place.y)) hero->slide();
}
