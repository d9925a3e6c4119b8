#include "run/TestRider.h"

#include "app/options.h"
#include "base/DataManager.h"
#include "missions/LevelUpManager.h"
#include "rewards/RewardPopup.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/GUIManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <algorithm>
#include <cstdio>
#include <tuple>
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
    if (const auto card = RewardPopup::instance; card && card->object->isActiveInScene()) return card->OnTapToCont();
    const GUIState page = game.guiManager ? game.guiManager->guiState : GUIState::None;
    if (page == GUIState::MissionComplete) LevelUpManager::instance->collect();
    if (page == GUIState::EndGame || page == GUIState::TimerMysteryBox || page == GUIState::MissionComplete)
        return game.restartGame(true);
    if (!game.gameActive || game.gamePaused || hero->forwardSpeed <= 0) return;
    lastSpeed = std::max(hero->forwardSpeed / frameTime(), hero->minForwardSpeed);   // also when time stands still
    if ((thinks -= frameTime()) <= 0) steer(lastSpeed);
}

// One move, then he thinks.
void TestRider::steer(float speed) {
    const auto moves = [&] { return std::tuple(hero->currentSlotPosition, hero->isJumping, hero->isSliding); };
    const auto before = moves();
    goAround(speed);
    getPast(speed);
    if (moves() == before) return;
    thinks = hand.range(0.5f, 1.5f) * thinkTime;
    jumpsAhead = hand.range(0.6f, 1.2f) * jumpAhead;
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

// Where he is, or will land.
Vector3 TestRider::standing() const {
    Vector3 place = hero->object->position();
    if (hero->inAir()) place.y = std::min(place.y, hero->GetPlatformHeight());
    return place;
}

Vector3 TestRider::placeIn(int lane) const {
    Vector3 place = standing();
    place.x = InfiniteObjectGenerator::instance->slotDistance * float(lane);
    return place;
}

// The next thing to pick up.
Hit TestRider::powerUpIn(int lane) const {
    static const LayerMask powerUps = layers({"PowerUp"});
    return castBox(placeIn(lane) + up, {0.1f, 0.9f, 0.1f}, forward, sight, powerUps);
}

// How far it is to the first thing in a lane that has to be gone around.
float TestRider::wayToWall(int lane) const {
    if (const Hit hit = avoidsPowerUps ? powerUpIn(lane) : Hit()) return hit.distance;
    Vector3 from = placeIn(lane);
    const float ground = from.y, begin = from.z;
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
    const Hit hit = powerUpIn(lane);
    return hit && wayToWall(lane) > hit.distance + speed * turnBack;   // never if he avoids it
}

// Before something to jump over he would have no time left there; he waits, if he can.
void TestRider::turnTo(int lane, float speed) {
    const int here = int(hero->currentSlotPosition), next = here + (lane > here ? 1 : -1);
    const float way = speed * crossing;
    if (lane == here || !isFreeBeside(next) || wayToWall(next) < way) return;
    if (!look(placeIn(next), way) || wayToWall(here) < way) hero->changeSlots(lane > here);
}

void TestRider::getPast(float speed) {
    const Vector3 feet = standing();
    const bool sinks = hero->object->position().y < std::exchange(lastHeight, hero->object->position().y);
    if (hero->inAir()) {
        if (sinks) comeDown(feet, speed);
        return;
    }
    const Hit hit = look(feet, speed * jumpsAhead);
    if (!hit) return;
    if (!canSlideUnder(hit, feet.y)) {
        if (canJumpOver(hit, feet.y)) hero->jump(false);
    } else if (hit.distance < speed * slideAhead) {
        hero->slide();
    }
}

// At once, when the next thing needs him on the ground, he is past the last one, and he gets there in time.
void TestRider::comeDown(Vector3 feet, float speed) {
    constexpr float room = 2.5f;
    const Hit hit = look(feet - forward * room, room + speed * (jumpAhead + thinkTime));
    if (!hit || hit.distance < room) return;
    if (canSlideUnder(hit, feet.y) || hit.distance - room > speed * thinkTime * 1.5f) hero->slide();
}
