#include "world/InfiniteObjectGenerator.h"

#include "app/options.h"
#include "base/DataManager.h"
#include "run/ChaseController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/CollidableObject.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/ObstacleObject.h"
#include "world/PlatformObject.h"
#include "world/SceneObject.h"
#include "world/Skies.h"

COMPONENT(InfiniteObjectGenerator);

namespace {

constexpr int mostPiecesAtOnce = 32;   // a piece without length would never reach the horizon

}   // namespace

void InfiniteObjectGenerator::onCreate() {
    instance = this;
    if (TutorialArrow) TutorialArrow->setActive(false);
}

void InfiniteObjectGenerator::onStart() {
    infiniteObjectManager = InfiniteObjectManager::instance;
    levelEditorHelper = LevelDesignHelper::instance;
    takeRanges();

    GameManager::instance->showTutorial = DataManager::instance->getTutorialState() && !beginsAtBoss();
    showStartupObjects();
    spawnObjectRun();
}

void InfiniteObjectGenerator::reset() {
    for (TrackStretch* stretch : history.all())
        for (TrackChain* chain : stretch->chains())
            while (chain->bottom) chain->removeBottom();
    history = {};
    moveDirection = forward;
    stopObjectSpawns = false;
    activeNodeIndex = internalIndex = -1;
    isPortalOpen = isYardEmpty = false;
    CurrentMovingDistance = 0;
    delta = zero;
    takeRanges();
    Skies::instance->reset();
    infiniteObjectManager->DisableSpecialObstacles();
    EnableAllObstacles(true);
}

bool InfiniteObjectGenerator::showStartupObjects() {
    const Ref<Object> section = infiniteObjectManager->createStartupObjects();
    if (!section) return false;
    takeOver(*section->child("Platforms"), history.center.platforms);
    section->destroy();
    if (!history.center.platforms.bottom) return false;
    activeNodeIndex = firstNode();   // the first steps are ridden in the part of the town where its way begins
    const Vector3 begin = history.center.platforms.bottom->object->position();
    lay(history.center, ObjectType::Scene, levelEditorHelper->node(activeNodeIndex).scenes.front(), begin);
    return true;
}

// Pieces that stand ready in a scene file, the nearest first, become a part of the track.
void InfiniteObjectGenerator::takeOver(const Object& list, TrackChain& chain) {
    const std::vector<Object*> pieces = list.children();
    for (Object* piece : pieces) {
        const Ref<InfiniteObject> next = piece->get<InfiniteObject>();
        if (!next) continue;   // its file is damaged
        next->destroyOnDeactivation = true;
        piece->setParent(object);
        next->activate();
        chain.add({next, next});
    }
}

void InfiniteObjectGenerator::spawnObjectRun() {
    TrackStretch& ahead = history.center;
    for (int laid = 0; laid < mostPiecesAtOnce && !endsInTurn(ahead) && !reachesHorizon(ahead); ++laid)
        spawnPiece(ahead, endOf(ahead));
    if (endsInTurn(ahead)) spawnBranches();
}

bool InfiniteObjectGenerator::reachesHorizon(const TrackStretch& stretch) const {
    const Ref<InfiniteObject>& newest = stretch.platforms.top;
    return newest && dot(newest->object->position(), stretch.direction) >= horizon;
}

Vector3 InfiniteObjectGenerator::endOf(const TrackStretch& stretch) const {
    const Ref<InfiniteObject>& newest = stretch.platforms.top;
    if (!newest) return zero;
    const Vector3 size = newest->get<PlatformObject>()->overrideSize;
    return startOf(*newest) + stretch.direction * size.z + up * size.y;
}

// Where a piece of road was laid, without its template's own offset.
Vector3 InfiniteObjectGenerator::startOf(const InfiniteObject& piece) const {
    const auto& original = infiniteObjectManager->platforms[std::size_t(piece.localIndex)];
    return piece.object->position() - piece.object->rotation() * original->object->localPosition();
}

// The next piece of the walk through the level: road, the town beside it, and what lies on it.
void InfiniteObjectGenerator::spawnPiece(TrackStretch& stretch, Vector3 position) {
    LevelDesignHelper& level = *levelEditorHelper;
    if (activeNodeIndex < 0) activeNodeIndex = firstNode();
    const PlatformGroupNodeData& node = level.node(activeNodeIndex);
    const auto piece = std::size_t(++internalIndex);
    if (piece >= node.platforms.size()) return leaveNode();   // the last one couldn't be laid; the log says why
    const PlatformData& layout = level.levelDesign.platformDatas[std::size_t(node.platforms[piece])];

    if (const Ref<InfiniteObject> road = lay(stretch, ObjectType::Platform, layout.platformObject, position)) {
        lay(stretch, ObjectType::Scene, node.scenes[piece], road->object->position());
        spawnThings(*road->get<PlatformObject>(), layout);
    }
    if (piece + 1 >= node.platforms.size()) leaveNode();
}

Ref<InfiniteObject> InfiniteObjectGenerator::lay(TrackStretch& stretch, ObjectType type, int localIndex,
                                                 Vector3 position) {
    if (!infiniteObjectManager->templatesOf(type)[std::size_t(localIndex)]) return {};   // its file is damaged
    const Ref<InfiniteObject> piece = infiniteObjectManager->objectFromPool(localIndex, type);
    piece->orient(position, lookRotation(stretch.direction));
    piece->activate();
    (type == ObjectType::Scene ? stretch.scenes : stretch.platforms).add({piece, piece});
    return piece;
}

int InfiniteObjectGenerator::firstNode() {
    if (GameManager::instance->showTutorial) return levelEditorHelper->GetFtueNode();
    const int start = levelEditorHelper->GetStartNode();
    return beginsAtBoss() && levelEditorHelper->hasPortal() ? portalNode(start) : start;
}

bool InfiniteObjectGenerator::beginsAtBoss() {
    const std::string* place = option("at");
    return place && *place == "boss";
}

int InfiniteObjectGenerator::portalNode(int node) {
    isPortalOpen = true;
    portalRange.UpdateMilestone();
    return levelEditorHelper->GetPortalStartNode(node);
}

void InfiniteObjectGenerator::leaveNode() {
    if (levelEditorHelper->node(activeNodeIndex).nodetype == PlatformNodeType::PortalEntry) isYardEmpty = true;
    const bool portalIsDue = !isPortalOpen && CalculateDistanceLogic(portalRange);
    // Above an empty road flies a rocket, which the gate would end.
    const bool mayOpenHere =
        !_SpawnEmptyPlatform && levelEditorHelper->node(activeNodeIndex).nodetype == PlatformNodeType::SoloTransition;
    activeNodeIndex = portalIsDue && mayOpenHere && levelEditorHelper->hasPortal()
                          ? portalNode(activeNodeIndex)
                          : levelEditorHelper->GetNextNode(activeNodeIndex);
    internalIndex = -1;
}

void InfiniteObjectGenerator::setPortalOpen(bool open) {
    isPortalOpen = open;
    if (!open) portalRange.UpdateMilestone();
}

void InfiniteObjectGenerator::SpawnPortalExit() {
    isYardEmpty = false;
    activeNodeIndex = levelEditorHelper->GetPortalEndNode();
    internalIndex = -1;
}

void InfiniteObjectGenerator::moveObjects(float moveDistance) {
    delta = moveDirection * moveDistance;
    if (moveDistance == 0) return;
    for (TrackStretch* stretch : history.all())
        for (TrackChain* chain : stretch->chains()) {
            if (chain->top) chain->top->object->move(-delta);
            if (chain->bottom && aheadOfHero(*chain->bottom) < removeHorizon) chain->removeBottom();
        }
    sink(moveDistance / 10);
    if (stopObjectSpawns) return;
    DataManager::instance->addToScore(moveDistance);
    CurrentMovingDistance += moveDistance;
    spawnObjectRun();
}

float InfiniteObjectGenerator::aheadOfHero(const InfiniteObject& thing) {
    return PlayerController::instance->object->toLocal(thing.object->position()).z;
}

// A ride over hills would climb out of the world, so that sinks by each slope that has passed: gently, since the camera
// follows. Behind a bridge the road itself comes back, and a flight keeps its height.
void InfiniteObjectGenerator::sink(float most) {
    const Ref<InfiniteObject> oldest = GetLastPlatform();
    if (!heightReposition || !oldest || PlayerController::instance->dronesActive) return;
    for (Ref<InfiniteObject> piece = oldest; piece; piece = piece->infiniteObjectParent)
        if (std::abs(startOf(*piece).y) < 0.001f) return;
    transitionHeight(clamp(startOf(*oldest).y, -most, most));
}

void InfiniteObjectGenerator::transitionHeight(float amount) {
    for (TrackStretch* stretch : history.all())
        for (TrackChain* chain : stretch->chains())
            if (chain->top) chain->top->object->move({0, -amount, 0});
    PlayerController::instance->transitionHeight(amount);
    if (ChaseController::instance) ChaseController::instance->transitionHeight(amount);
    onTransitionHeight(amount);
}

void InfiniteObjectGenerator::EnableAllObstacles(bool activate) {
    _SpawnEmptyPlatform = !activate;
    if (!activate) infiniteObjectManager->deactivateCollidables();
}

void InfiniteObjectGenerator::FillRoad(float free) {
    EnableAllObstacles(true);
    for (Ref<InfiniteObject> piece = GetLastPlatform(); piece; piece = piece->infiniteObjectParent) {
        PlatformObject& road = *piece->get<PlatformObject>();
        if (!road.platformData || aheadOfHero(road) + road.overrideSize.z < free) continue;
        road.ClearAllCollidables();
        spawnThings(road, *road.platformData);
    }
    ClearRoad(free);
}

void InfiniteObjectGenerator::ClearRoad(float ahead, float from) {
    clear(ahead, from, [](const CollidableObject&) { return true; });
}

// What lies across the whole road stays.
void InfiniteObjectGenerator::ClearLane(int lane, float ahead, float from) {
    clear(ahead, from, [&](const CollidableObject& thing) {
        const auto obstacle = thing.get<ObstacleObject>();
        const float aside = thing.object->localPosition().x - float(lane) * slotDistance;
        return std::abs(aside) < slotDistance / 2 &&
               (!obstacle || obstacle->GetObstacleType() != ObstacleObject::ObstacleType::NONE);
    });
}

void InfiniteObjectGenerator::clear(float ahead, float from,
                                    const std::function<bool(const CollidableObject&)>& isMeant) {
    for (Ref<InfiniteObject> piece = GetLastPlatform(); piece; piece = piece->infiniteObjectParent)
        for (Object* object : std::vector(piece->object->children())) {
            const auto thing = object->get<CollidableObject>();
            if (!thing || thing->isGate || !isMeant(*thing)) continue;
            const bool onRoof = object->localPosition().y > 1.5f;
            if (!onRoof && thing->objectType != ObjectType::Obstacle) continue;
            if (const float way = aheadOfHero(*thing); way > from && way < ahead) thing->collidableDeactivation();
        }
}

Ref<InfiniteObject> InfiniteObjectGenerator::pieceAt(const TrackChain& chain, float ahead) {
    Ref<InfiniteObject> piece = chain.bottom;
    while (piece && piece->infiniteObjectParent && aheadOfHero(*piece->infiniteObjectParent) <= ahead)
        piece = piece->infiniteObjectParent;
    return piece;
}

Ref<PlatformObject> InfiniteObjectGenerator::roadAt(float ahead) const {
    const Ref<InfiniteObject> piece = pieceAt(history.center.platforms, ahead);
    return piece ? piece->get<PlatformObject>() : nullptr;
}

Ref<SceneObject> InfiniteObjectGenerator::townAt(float ahead) const {
    const Ref<InfiniteObject> piece = pieceAt(history.center.scenes, ahead);
    return piece ? piece->get<SceneObject>() : nullptr;
}

Ref<PlatformObject> InfiniteObjectGenerator::GetLastPlatform() {
    const Ref<InfiniteObject>& oldest = history.center.platforms.bottom;
    return oldest ? oldest->get<PlatformObject>() : nullptr;
}
