// Roads that turn or bend. The shipped level has none yet.
#include "tests/Track.h"

#include "run/CameraController.h"

namespace {

// Two straight pieces, then a crossing: for ever.
constexpr const char* level = R"({
    "platformDatas": [{"name": "straight", "platformObject": 1}, {"name": "crossing", "platformObject": 0}],
    "rangedSpawnDatas": [{"min": 99999, "max": 99999}, {"min": 99999, "max": 99999}, {"min": 99999, "max": 99999},
                         {"min": 99999, "max": 99999}, {"min": 99999, "max": 99999}],
    "platformCanvasData": {"startNodeIndices": [0], "nodes": [
        {"name": "round", "forwardExitNodes": [0], "platforms": [0, 0, 1], "scenes": [0, 0, 0]}]}
})";

struct Town : Track {
    Ref<PlayerController> hero;

    explicit Town(void (*shape)(PlatformObject& crossing)) {
        LevelDesign design;
        EXPECT_TRUE(fromJson(std::string(level), design) && LevelDesignHelper::instance->take(design));
        shape(*InfiniteObjectManager::instance->platforms[0]->get<PlatformObject>());
        for (const Object* root : world.roots())
            for (PlatformObject* piece : root->getAllInChildren<PlatformObject>(Hidden::Include))
                if (piece->object->name().starts_with("crossing")) shape(*piece);
        for (int frame = 0; frame < 60; ++frame) world.step();
        GameManager::instance->godMode = true;
        GameManager::instance->PlayGame();
        while (!GameManager::instance->gameActive) world.step();   // he sets off
        restart();
        hero = PlayerController::instance;
    }

    const PlatformObject* below() const {
        const Hit hit = castRay(hero->object->position() + up, -up, 9, layers({"Platform"}));
        return hit ? hit.object()->getInParents<PlatformObject>().get() : nullptr;
    }
    Vector3 placeOnRoad() const { return below()->object->toLocal(hero->object->position()); }
};

}   // namespace

TEST(Turns, KeepHimInHisLaneWhereverTheRoadLeads) {
    Town town([](PlatformObject& crossing) {
        crossing.rightTurn = crossing.leftTurn = true;
        crossing.centerOffset = {6, 0, 27.5f};
    });
    int turns = 0;
    float sinceTurn = 0;
    for (int frame = 0; frame < 7200; ++frame) {
        town.world.step();
        ASSERT_TRUE(town.below()) << "no road after " << turns << " turns";
        sinceTurn += town.hero->forwardSpeed;
        const Vector3 place = town.placeOnRoad();
        const PlatformObject& road = *town.below();
        if (road.leftTurn && sinceTurn > 60 && place.z > 27) {
            ASSERT_TRUE(town.hero->turn(turns % 3 != 0, true));
            ++turns, sinceTurn = 0;
        }
        if (frame % 100 == 0) town.hero->changeSlots(frame % 200 == 0);
        if (frame % 100 < 99 || sinceTurn < 30) continue;
        EXPECT_NEAR(place.x, 2.2f * float(town.hero->currentSlotPosition), 0.01f);
        EXPECT_NEAR(town.hero->object->toLocal(CameraController::instance->object->position()).z, -5.2f, 0.2f);
    }
    EXPECT_GT(turns, 8);
}

TEST(Turns, FollowABend) {
    Town town([](PlatformObject& crossing) {   // 3 m to the right and back
        crossing.controlPoints = {{0, 0, 0}, {0, 0, 14}, {4, 0, 27.538f}, {0, 0, 41}, {0, 0, 55.076f}};
        crossing.curveIndexDistanceMap = {20.9f, 34.8f, 55.7f};
        crossing.curveLength = 55.7f;
    });
    float farthest = 0;
    for (int frame = 0; frame < 1800; ++frame) {
        town.world.step();
        ASSERT_TRUE(town.below());
        const Vector3 place = town.placeOnRoad();
        const bool bends = town.below()->curveLength > 0;
        if (bends) farthest = std::max(farthest, place.x);
        EXPECT_TRUE(bends || place.z < 30 || near(place.x, 0, 0.01f)) << place.x;
    }
    EXPECT_NEAR(farthest, 3, 0.1f);
}
