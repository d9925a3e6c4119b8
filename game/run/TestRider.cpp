#include "run/TestRider.h"

#include "app/options.h"
#include "missions/LevelUpManager.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/GUIManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <algorithm>
#include <cstdio>
#include <utility>

COMPONENT(TestRider);

namespace {

LayerMask things() { return layers({"Obstacle", "MovingObstacle"}); }

// The next thing in the way of somebody who stands there.
Hit look(Vector3 feet, float sight) {
    return castBox(feet + up * 0.75f, {0.35f, 0.65f, 0.1f}, forward, sight, things());
}

bool canJumpOver(const Hit& hit, float ground) { return hit.collider->bounds().high.y < ground + 1.1f; }
bool canSlideUnder(const Hit& hit, float ground) { return hit.collider->bounds().low.y > ground + 0.64f; }

}   // namespace

void TestRider::onFrame() {
    GameManager& game = *GameManager::instance;
    hero = PlayerController::instance;
    tellCrash();
    const GUIState page = game.guiManager ? game.guiManager->guiState : GUIState::None;
    if (page == GUIState::MissionComplete) LevelUpManager::instance->collect();
    if (page == GUIState::EndGame || page == GUIState::TimerMysteryBox || page == GUIState::MissionComplete)
        return game.restartGame(true);
    if (!game.gameActive || game.gamePaused || hero->forwardSpeed <= 0 || hero->inAir()) return;
    const float speed =
        std::max(hero->forwardSpeed / frameTime(), hero->minForwardSpeed);   // also when time stands still
    lastSpeed = speed;
    goAround(speed);
    getPast(speed);
}

// With the same seed he crashes there again.
void TestRider::tellCrash() {
    const int before = std::exchange(crashes, DataManager::instance->getCollisionCount());
    const bool lay = std::exchange(lies, hero->bDeathAnimatPlaying);
    if (crashes <= before && (lay || !lies)) return;
    const Ref<PlatformObject> piece = InfiniteObjectGenerator::instance->roadAt(0);
    const std::string layout = piece && piece->platformData ? piece->platformData->name : "no layout";
    const std::string* seed = option("seed");
    char line[300];
    std::snprintf(line, sizeof(line), "crash: %s | lane %d | %s | %.1f m/s | seed %s | second %.1f", layout.c_str(),
                  int(hero->currentSlotPosition), GameManager::instance->obstacleName.c_str(), double(lastSpeed),
                  seed ? seed->c_str() : "none", double(frameCount()) / 60);
    logNote(line);
}

// How far it is to the first thing in a lane that has to be gone around.
float TestRider::wayToWall(int lane) const {
    Vector3 from = hero->object->position();
    const float ground = from.y, begin = from.z;
    from.x = InfiniteObjectGenerator::instance->slotDistance * float(lane);
    while (const Hit hit = look(from, begin + sight - from.z)) {
        if (!canJumpOver(hit, ground) && !canSlideUnder(hit, ground)) return from.z + hit.distance - begin;
        from.z = hit.collider->bounds().high.z + 0.2f;
        if (from.z > begin + sight) break;
    }
    return sight;
}

bool TestRider::isFreeBeside(int lane) const {
    const float way = InfiniteObjectGenerator::instance->slotDistance;
    const Vector3 aside = right * (lane > int(hero->currentSlotPosition) ? 1.f : -1.f);
    return !castBox(hero->object->position() + up, {0.1f, 0.9f, 1.5f}, aside, way, things());
}

// Toward a power-up, or the lane that stays free the longest, also through the one between.
void TestRider::goAround(float speed) {
    const int here = int(hero->currentSlotPosition);
    for (const int lane : {here, -1, 0, 1})
        if (isWorthIt(lane, speed)) return turnTo(lane, speed);
    const float wall = wayToWall(here);
    if (wall > speed * turnAhead) return;
    int best = here;
    float longest = wall + 2;
    for (int lane = -1; lane <= 1; ++lane)
        if (const float way = wayToWall(lane); way > longest) best = lane, longest = way;
    turnTo(best, speed);
}

// Something to pick up lies there, and he can still turn away afterwards.
bool TestRider::isWorthIt(int lane, float speed) const {
    static const LayerMask powerUps = layers({"PowerUp"});
    Vector3 from = hero->object->position() + up;
    from.x = InfiniteObjectGenerator::instance->slotDistance * float(lane);
    const Hit hit = castBox(from, {0.1f, 0.9f, 0.1f}, forward, sight, powerUps);
    return hit && wayToWall(lane) > hit.distance + speed * turnBack;
}

void TestRider::turnTo(int lane, float speed) {
    const int here = int(hero->currentSlotPosition), next = here + (lane > here ? 1 : -1);
    if (lane != here && isFreeBeside(next) && wayToWall(next) > speed * crossing) hero->changeSlots(lane > here);
}

void TestRider::getPast(float speed) {
    const float ground = hero->object->position().y;
    const Hit hit = look(hero->object->position(), speed * jumpAhead);
    if (!hit) return;
    if (canJumpOver(hit, ground))
        hero->jump(false);
    else if (canSlideUnder(hit, ground) && hit.distance < speed * slideAhead)
        hero->slide();
}
