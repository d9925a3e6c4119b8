// The game is what the level was designed with: the order of its templates, how to pass them, and how the hero moves.
// Any engine loads a level whose numbers mean other things; only players would notice.
#include "tests/Track.h"

#include "core/json.h"
#include "physics/collider.h"
#include "run/CameraController.h"
#include "run/PlayerAnimation.h"
#include "stage/camera.h"
#include "world/ObstacleObject.h"
#include "world/Triggers.h"

#include <cstdio>

namespace {

Json readDesign() {
    std::string told;
    FILE* script = popen("python3 tests/design/designed.py", "r");
    // letter is an int so that EOF can't be mistaken for a character. The output is read to its
    // end before pclose().
    for (int letter; (letter = std::fgetc(script)) != EOF;) told += char(letter);
    pclose(script);
    return Json::parse(told);
}

const Json& designed() {
    // The script runs at the first call, and its answer is kept for the rest of the program.
    static const Json design = readDesign();
    return design;
}

// A tolerance of 0.006 lets through numbers rounded to two decimals, which are off by at most
// 0.005.
void expectNear(const Json& numbers, const std::vector<float>& ours, const std::string& what) {
    // Leaves only this function, before the loop could read past the shorter list.
    ASSERT_EQ(numbers.size(), ours.size()) << what;
    for (std::size_t i = 0; i < ours.size(); ++i)
        EXPECT_NEAR(numbers[i].get<float>(), ours[i], 0.006f) << what << " " << i;
}

std::string wayPast(const Object& obstacle) {
    // Asked first, so a death trigger is a pit whatever ObstacleObject it may have. With neither,
    // the answer is NONE.
    if (obstacle.get<DeathTrigger>()) return "PIT";
    const auto rule = obstacle.get<ObstacleObject>();
    return std::string(nameOf(rule ? rule->GetObstacleType() : ObstacleObject::ObstacleType::NONE));
}

}   // namespace

TEST(Design, TheHeroMovesAsTheLevelExpects) {
    Track track;
    const PlayerController& rider = *PlayerController::instance;
    const CameraController& camera = *CameraController::instance;
    const CameraMode& mode = camera.cameraModes[0];
    const auto body = rider.object->get<CapsuleCollider>();
    // The names are keys in the script's answer. SLIDE_TIME covers the slide and the change back
    // to running, hence the sum.
    const std::pair<const char*, float> numbers[] = {
        {"LANE", track.generator->slotDistance},
        {"JUMP", rider.jumpHeight},
        {"GRAVITY", rider.jumpDownwardForce},
        {"SLIDE_TIME", rider.slideDuration + rider.object->get<PlayerAnimation>()->runTransitionTime},
        {"SLIDE_REACH", rider.minHeightForSlide},
        {"STUMBLE_SLOWS", rider.stumbleSpeedDecrement},
        {"BODY_RADIUS", body->radius},
        {"BODY_HIGH", body->height},
    };
    const Json& hero = designed()["hero"];
    for (const auto& [name, ours] : numbers) EXPECT_NEAR(hero[name].get<float>(), ours, 0.001f) << name;

    const auto& speeds = rider.forwardSpeeds.values;
    ASSERT_EQ(hero["SPEEDS"].size(), speeds.size());
    for (std::size_t i = 0; i < speeds.size(); ++i)
        expectNear(hero["SPEEDS"][i], {float(speeds[i].startDistance), speeds[i].startValue}, "speed");
    const Json& view = hero["CAMERA"];
    // "behind" is a positive distance whereas the camera's offset points backwards, so z changes
    // its sign: -5 is 5 behind.
    expectNear({view["height"], view["behind"], view["pitch"], view["follow"], view["view"]},
               {mode.positionOffset.y, -mode.positionOffset.z, mode.rotationOffset.x, camera.followSpeed,
                camera.defaultCamera->view},
               "camera");
}

TEST(Design, TheLevelNamesItsTemplatesByTheirPlaces) {
    Track game;
    Json track;
    parseJson(readFile("scenes/Main/Track.json"), "Track.json", track);
    const Json& lists = track[0]["InfiniteObjectManager"];
    // The order has to agree, not just the names, since a level refers to templates by their
    // places in these lists. Coins are compared by number alone.
    for (const char* list : {"platforms", "scenes", "obstacles"}) EXPECT_EQ(lists[list], designed()[list]) << list;
    EXPECT_EQ(lists["coins"].size(), designed()["coins"]);

    const auto& obstacles = InfiniteObjectManager::instance->obstacles;
    for (std::size_t i = 0; i < obstacles.size(); ++i) {
        const Object& obstacle = *obstacles[i]->object;
        const Json& kind = designed()["kinds"][i];
        const std::string name = lists["obstacles"][i], way = wayPast(obstacle);
        EXPECT_EQ(kind[0], way) << name;
        if (way == "NONE") continue;
        const auto box = obstacle.get<BoxCollider>();
        const float scale = obstacle.scale().x, middle = box->center.y, high = box->size.y;
        // The box of the truck leaves out its ramp, so that is added to the length; other kinds
        // get 0.
        const float ramp = kind == designed()["truck"] ? designed()["ramp"].get<float>() : 0;
        // Width, bottom, top and length. A box of size 2, 1, 3 with its centre at height 1.5 and
        // scale 2 gives 4, 2, 4 and 6. The scale of x serves for all, so templates must be scaled
        // evenly.
        expectNear({kind[1], kind[2], kind[3], kind[4]},
                   {box->size.x * scale, (middle - high / 2) * scale, (middle + high / 2) * scale,
                    (box->size.z + ramp) * scale},
                   name);
    }
}
