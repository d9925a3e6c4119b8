#include "world/InfiniteObjectGenerator.h"
#include "heroes/CharacterManager.h"
#include "missions/MissionManager.h"
#include "rewards/DailyWord.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/model.h"
#include "world/CollidableObject.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/PlatformObject.h"

#include <algorithm>

namespace {

constexpr int nothing = -1;
constexpr int flight = 4;                      // among the power-ups
constexpr int riderToken = 2, milestone = 3;   // among the collectibles
constexpr int roundsToMilestone = 4;           // of hearts, boxes and badges, on average
constexpr int pot = 0;                         // among the festival items: enough of them make him fly
constexpr float powerUpBeforePortal = 280;     // metres: no power-up runs into the boss's yard

int festivalItem(Festival festival) {
    switch (festival) {
        case Festival::None: return nothing;
        case Festival::Janmasthami:
        case Festival::Santa: return pot;
        case Festival::Holi: return 2;
        default: return 1;
    }
}

}   // namespace

// A level lists them in this order.
void InfiniteObjectGenerator::takeRanges() {
    const auto& ranges = levelEditorHelper->levelDesign.rangedSpawnDatas;
    std::size_t next = 0;
    for (RangedSpawnData* range : {&powerUpsRange, &wordsRange, &collectibleRange, &festivalItemRange, &portalRange})
        *range = ranges[next++];
}

// Power-ups and other single items each take one of the free places, in this order.
void InfiniteObjectGenerator::spawnThings(PlatformObject& platform, const PlatformData& layout) {
    platform.platformData = &layout;
    platform.spawnablePositionsAvailable = layout.spawnablePositions;
    for (std::size_t i = 0; i < layout.obstacles.size(); ++i)
        spawnCollidable(platform, ObjectType::Obstacle, levelEditorHelper->levelDesign.anyOfGroup(layout.obstacles[i]),
                        layout.obstaclePositions[i]);
    for (std::size_t i = 0; i < layout.coinGroups.size(); ++i)
        spawnCollidable(platform, ObjectType::Coin, layout.coinGroups[i], layout.coinGroupPositions[i]);
    if (_SpawnEmptyPlatform || isYardEmpty) return;

    using Self = InfiniteObjectGenerator;
    spawnItem(platform, ObjectType::Word, wordsRange, &Self::nextLetter);
    spawnItem(platform, ObjectType::FestivalItem, festivalItemRange, &Self::nextFestivalItem);
    spawnItem(platform, ObjectType::PowerUp, powerUpsRange, &Self::nextPowerUp);
    spawnItem(platform, ObjectType::Collectible, collectibleRange, &Self::nextCollectible);
}

void InfiniteObjectGenerator::spawnItem(PlatformObject& platform, ObjectType type, RangedSpawnData& range,
                                        int (InfiniteObjectGenerator::*choose)()) {
    auto& places = platform.spawnablePositionsAvailable;
    if (!CalculateDistanceLogic(range) || places.empty()) return;
    if (type == ObjectType::PowerUp && !portalIsFar()) return;
    range.UpdateMilestone();
    const int index = (this->*choose)();
    if (index == nothing) return;
    const auto place = places.begin() + randomInt(0, int(places.size()));
    spawnCollidable(platform, type, index, *place);
    places.erase(place);
}

void InfiniteObjectGenerator::spawnCollidable(PlatformObject& platform, ObjectType type, int localIndex,
                                              Vector3 position) {
    if (localIndex == nothing) return;
    const auto& original = infiniteObjectManager->templatesOf(type)[std::size_t(localIndex)];
    if (!original || !original->get<CollidableObject>()) return;   // a damaged file, of which the log has told
    if (!original->get<CollidableObject>()->isGate && !mayLie(type)) return;
    const Ref<InfiniteObject> thing = infiniteObjectManager->objectFromPool(localIndex, type);
    if (type == ObjectType::Word) writeLetter(*thing);
    thing->orient(platform, position, platform.object->rotation());
    thing->activate();
}

// Whoever rushes along an empty road still takes its coins.
bool InfiniteObjectGenerator::mayLie(ObjectType type) const {
    if (isYardEmpty) return false;
    return !_SpawnEmptyPlatform || (type == ObjectType::Coin && PlayerController::instance->rushes());
}

bool InfiniteObjectGenerator::CalculateDistanceLogic(RangedSpawnData& range) {
    range.min = std::min(range.min, range.max);
    if (range.target == -1) range.target = CurrentMovingDistance + float(randomInt(range.min, range.max));
    return CurrentMovingDistance > range.target;
}

bool InfiniteObjectGenerator::portalIsFar() const {
    return portalRange.target != -1 && portalRange.target - CurrentMovingDistance > powerUpBeforePortal;
}

// Mostly what a mission asks for, if the road has it. Else the bag decides, in which a rider's own lies more often.
int InfiniteObjectGenerator::nextPowerUp() {
    ShuffleData& bag = infiniteObjectManager->powerUpsIndices;
    const auto isWanted = [&](int index) {
        return MissionManager::instance->DoesActiveMissionContainPowerUp(infiniteObjectManager->powerUpAt(index));
    };
    const bool grants =
        randomInt(0, 100) < PowerUpProbabilityIfInMission && std::ranges::any_of(bag.collection, isWanted);
    int index;
    do index = bag.GetNextShuffledValue();
    while (grants && !isWanted(index));
    if (index == flight) expectFlight();
    return index;
}

// No rider's token for one who has them all, and seldom a milestone.
int InfiniteObjectGenerator::nextCollectible() {
    for (;;) {
        const int index = infiniteObjectManager->collectibleIndices.GetNextShuffledValue();
        if (index == riderToken && CharacterManager::instance->IsAllCharacterUnlocked()) continue;
        if (index == milestone && randomInt(0, roundsToMilestone) != 0) continue;
        return index;
    }
}

int InfiniteObjectGenerator::nextFestivalItem() {
    const int index = festivalItem(GameManager::instance->activeFestival);
    const int wholeSet = GameManager::instance->festivalsConfig.data.matkiData.collectionTarget;
    if (index == pot && wholeSet > 0 && GameManager::instance->maktiCollected() % wholeSet == wholeSet - 1)
        expectFlight();
    return index;
}

void InfiniteObjectGenerator::expectFlight() {
    JetpackFound = true;
    if (const auto hero = PlayerController::instance) hero->currentFlyingSpeed = hero->flyingSpeed;
}

// --- The daily word ---

int InfiniteObjectGenerator::nextLetter() { return missingLetter() ? 0 : nothing; }

void InfiniteObjectGenerator::writeLetter(const InfiniteObject& letter) const {
    letter.get<Model>()->file = std::string("things/letter_") + missingLetter() + ".glb";
}
