// Jump, slide, ramp, roof, edge and lane change take as long and go as far as game/world/design/ride.py says, within a
// frame; swipes are understood, and the camera follows calmly.
#include "app/input.h"
#include "base/DataManager.h"
#include "run/CameraController.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "run/TestRider.h"
#include "stage/animator.h"
#include "stage/stage.h"
#include "tests/WholeGame.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace {

constexpr float road = -0.81f;

// A hero in a run, on a plate that each test lifts and lowers below him.
struct Ride : WholeGame {
    Ref<PlayerController> hero;
    Ref<Object> plate;

    explicit Ride(std::uint64_t seed = 1) : WholeGame({.seed = seed}) {
        open();
        ride();
        hero = PlayerController::instance;
        InfiniteObjectGenerator::instance->EnableAllObstacles(false);
        plate = makeObject("Plate");
        plate->setLayer(layerNamed("Platform"));
        plate->add<PlatformObject>();
        auto* box = plate->add<BoxCollider>();
        box->size = {20, 0.2f, 20}, box->center = {0, -0.1f, 0};
        lift(0);
        wait(60);
    }

    void wait(int frames) {
        while (frames-- > 0) step();
    }

    // A hair above the road, so that it is the plate that counts.
    void lift(float height) { plate->setPosition({0, road + 0.001f + height, hero->object->position().z}); }
    float height() const { return hero->object->position().y - road; }
};

// Of everything in the street.
std::vector<std::string> places() {
    std::vector<std::string> all;
    const auto add = [&](auto& self, const Object& object) -> void {
        const Vector3 at = object.position(), turn = object.angles();
        all.push_back(object.path() + " " + std::to_string(at.x) + " " + std::to_string(at.y) + " " +
                      std::to_string(at.z) + " " + std::to_string(turn.y));
        for (const Object* child : object.children())
            if (child->isActive()) self(self, *child);
    };
    for (const Object* root : World::current().roots())
        if (root->isActive() && !root->get<ScreenRoot>()) add(add, *root);
    return all;
}

struct Case {
    const char* name;
    int jumpAt, slideAt;          // frames; -1: never
    float (*ground)(int frame);   // its height
    float highest;
    int leaves, lands;   // the first frame in the air, and the first one back on the ground
    int low;             // frames with his head down
    float thrown = 0;    // by a launcher, so fast
    float slope = 0;     // degrees
};

float flat(int) { return 0; }
float rising(int frame) { return float(frame) * 0.0166f; }
float falling(int frame) { return 2 - rising(frame); }

const Case cases[] = {
    {"jump", 5, -1, flat, 1.79f, 5, 46, 0},
    {"slide", -1, 5, flat, 0, -1, -1, 44},
    {"slide in the air", 5, 25, flat, 1.79f, 5, 32, 44},
    {"roof, met while he rises", 5, -1, [](int frame) { return frame < 12 ? 0 : 1.2f; }, 1.2f, 5, 12, 0},
    {"roof, met from above", 5, -1, [](int frame) { return frame < 25 ? 0 : 1.2f; }, 1.79f, 5, 37, 0},
    {"edge", -1, -1, [](int frame) { return frame < 10 ? 2.6f : 0; }, 2.6f, 10, 22, 0},
    {"trampoline", 5, -1, flat, 3.62f, 5, 64, 0, 14.5f},
    {"launching ramp", 5, -1, flat, 2.11f, 5, 50, 0, 11},
    {"jump on the way up a bridge", 5, -1, rising, 1.86f, 5, 42, 0, 0, 2.7f},
    {"slide on the way up a bridge", -1, 5, rising, 1.48f, -1, -1, 0, 0, 2.7f},
    {"jump on the way down", 5, -1, falling, 3.73f, 5, 51, 0, 0, -2.7f},
};

}   // namespace

TEST(Moves, LastAndReachAsDesigned) {
    Ride ride;
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        ride.plate->setAngles({-one.slope, 0, 0});
        ride.lift(one.ground(0));
        ride.hero->object->setPosition({0, road + one.ground(0), ride.hero->object->position().z});
        ride.world.step(), ride.world.step();
        float highest = 0;
        int leaves = -1, lands = -1, low = 0;
        for (int frame = 0; frame < 90; ++frame) {
            ride.lift(one.ground(frame));
            if (frame == one.jumpAt && one.thrown > 0)
                ride.hero->AutoJump(false, one.thrown, AutoJumperType::None);
            else if (frame == one.jumpAt)
                ride.hero->jump(false);
            if (frame == one.slideAt) ride.hero->slide();
            ride.world.step();
            highest = std::max(highest, ride.height());
            if (ride.hero->inAir() && leaves < 0) leaves = frame;
            if (!ride.hero->inAir() && leaves >= 0 && lands < 0) lands = frame;
            low += ride.hero->get<CapsuleCollider>()->height < 1;
        }
        EXPECT_NEAR(highest, one.highest, 0.02f);
        EXPECT_NEAR(leaves, one.leaves, 1);
        EXPECT_NEAR(lands, one.lands, 1);
        EXPECT_NEAR(low, one.low, 1);
        EXPECT_NEAR(ride.height(), one.ground(89), 0.01f);
    }
}

// The rules drop him from a roof within a blink; one sees him fall, and raise dust where he lands.
TEST(Moves, AFallCanBeSeen) {
    Ride ride;
    ride.lift(2.6f);
    ride.hero->object->setPosition({0, road + 2.6f, ride.hero->object->position().z});
    ride.wait(30);
    ride.lift(0);
    const Object& body = *ride.hero->internalMeshObject;
    const Emitter& dust = *ride.hero->groundCollisionParticleSystem;
    Emitter& ridingDust = *ride.hero->ridingDust;
    ridingDust.stop(), ridingDust.clear();   // none is left from up there
    float last = body.position().y;
    int frames = 0;
    while (body.position().y > road + 0.1f && frames < 90) {
        ride.wait(1), ++frames;
        EXPECT_LT(last - body.position().y, 0.25f);
        last = body.position().y;
        EXPECT_TRUE(last < road + 0.3f || !(dust.isPlaying() || ridingDust.isPlaying()));
    }
    EXPECT_NEAR(frames, 25, 3);
    EXPECT_TRUE(dust.isPlaying());
}

// From the clouds he comes down as fast as the rules say, or he would hang above the picture.
TEST(Moves, IsSeenWhereHeIsAfterAFlight) {
    Ride ride;
    GameManager::instance->activatePowerUp(PowerUpTypes::JetPack, true);
    while (!ride.hero->dronesActive || ride.height() < 20) ride.wait(1);
    ride.lift(0);
    const Object& body = *ride.hero->internalMeshObject;
    while (ride.hero->inAir()) {
        ride.wait(1);
        ASSERT_LT(body.position().y - ride.hero->object->position().y, 1.5f) << ride.height();
    }
}

TEST(Moves, LaneChangeEndsExactlyOnTheLane) {
    Ride ride;
    ride.hero->changeSlots(true);
    std::vector<float> way;
    for (int frame = 0; frame < 90; ++frame) ride.world.step(), way.push_back(ride.hero->object->position().x / 2.2f);
    const auto reaches = [&](float share) {
        return std::ranges::find_if(way, [=](float x) { return x >= share; }) - way.begin();
    };
    EXPECT_NEAR(reaches(0.5f), 7, 1);
    EXPECT_NEAR(reaches(0.9f), 17, 1);
    EXPECT_EQ(way.back(), 1);
}

// One finger, one move: as soon as it has gone far enough, and as it went then.
TEST(Moves, AnswerASwipeInItsFrame) {
    struct Swipe {
        std::vector<Vector2> way;
        bool jumps, slides;
        int lane;
    };
    const Swipe swipes[] = {
        {{{0, 40}}, true, false, 0},          {{{0, -40}}, false, true, 0},
        {{{-40, 0}}, false, false, -1},       {{{40, 0}}, false, false, 1},
        {{{40, 40}}, false, false, 1},        {{{40, 42}}, true, false, 0},   // 45 and 46 degrees
        {{{9, 0}}, false, false, 0},          {{{0, 8}}, false, false, 0},    // too short
        {{{0, 8}, {40, 8}}, false, false, 1}, {{{40, 0}, {40, 90}, {200, 90}}, false, false, 1},
    };
    Ride ride;
    Touches& touches = ride.interface.touches;
    for (const Swipe& swipe : swipes) {
        SCOPED_TRACE(&swipe - swipes);
        touches.down(1, {300, 600});
        ride.wait(1);
        for (const Vector2& way : swipe.way) touches.move(1, Vector2(300, 600) + way), ride.wait(1);
        EXPECT_EQ(ride.hero->isJumping, swipe.jumps);
        EXPECT_EQ(ride.hero->isSliding, swipe.slides);
        EXPECT_EQ(int(ride.hero->currentSlotPosition), swipe.lane);
        touches.up(1, {300, 600});
        ride.wait(60);
        ride.hero->changeSlots(SlotPosition::Center, true);
        ride.wait(60);
    }
}

// Whoever swipes a moment before he is down jumps again; earlier, it was a mistake.
TEST(Moves, AnEarlyJumpWaitsForTheLanding) {
    for (const int frame : {20, 37}) {
        SCOPED_TRACE(frame);
        Ride ride;
        ride.hero->jump(false);
        ride.wait(frame);
        ride.interface.perform("up");
        ride.wait(60 - frame);
        EXPECT_EQ(ride.hero->isJumping, frame == 37);
    }
}

// Not when something has come between them, like the finishing move.
TEST(Moves, NoEarlyJumpComesLate) {
    Ride ride;
    ride.hero->jump(false);
    ride.wait(36);
    ride.interface.perform("up");
    ride.wait(4);
    GameManager::instance->bDisableControlsAfterCollision = true;
    ride.wait(30);
    GameManager::instance->bDisableControlsAfterCollision = false;
    ride.wait(4);
    EXPECT_FALSE(ride.hero->isJumping);
}

// Late in the game the second beam comes before the first slide has ended.
TEST(Moves, ASlideAskedForInASlideFollowsIt) {
    Ride ride;
    const int slide = int((ride.hero->slideDuration + 0.1f) * 60);
    ride.hero->slide();
    ride.wait(slide - 15);
    ride.hero->slide();
    for (int frame = 0; frame < slide; ++frame) {
        ride.wait(1);
        ASSERT_TRUE(ride.hero->isSliding) << frame;
        ASSERT_LT(ride.hero->get<CapsuleCollider>()->height, 1);
    }
    ride.wait(20);
    EXPECT_FALSE(ride.hero->isSliding);
}

// A jump out of a slide ends with a swipe downward, too, and no slide that he has asked for before ends it.
TEST(Moves, TheLastSwipeCounts) {
    for (const bool dropsAgain : {true, false}) {
        SCOPED_TRACE(dropsAgain);
        Ride ride;
        ride.hero->slide();
        ride.wait(25);
        if (!dropsAgain) ride.hero->slide();
        ride.wait(5);
        ride.hero->jump(false);
        ride.wait(10);
        if (dropsAgain) ride.hero->slide();
        int frames = 0;
        while (ride.hero->inAir()) ride.wait(1), ++frames;
        EXPECT_NEAR(frames, dropsAgain ? 8 : 31, 2);
        EXPECT_EQ(ride.hero->isSliding, dropsAgain);
    }
}

// Up there he slides anew.
TEST(Moves, AJumpOntoARoofEndsTheSlideBeforeIt) {
    Ride ride;
    ride.hero->slide();
    ride.wait(3);
    ride.hero->jump(false);
    ride.wait(7);
    ride.lift(1.2f);
    while (ride.hero->isJumping) ride.wait(1);
    EXPECT_FALSE(ride.hero->isSliding);
}

// One sees what he does last, also when it comes right after a lane change, a slide or a landing.
TEST(Moves, AreSeenHoweverSoonTheyFollow) {
    Stage stage{"assets"};   // has the clips
    using Hero = PlayerController;
    using Move = void (*)(Hero&);
    const Move aside = [](Hero& hero) { hero.changeSlots(hero.currentSlotPosition != SlotPosition::Right); };
    const Move slide = [](Hero& hero) { hero.slide(); }, jump = [](Hero& hero) { hero.jump(false); };
    const Move fly = [](Hero& hero) { hero.AutoJump(false, 14.5f, AutoJumperType::Trampoline); };
    struct {
        Move first;
        int frames;
        Move then;
        const char* pose;
    } const cases[] = {{aside, 0, slide, "RunSlide"}, {aside, 3, slide, "RunSlide"}, {slide, 6, aside, "RunSlide"},
                       {aside, 3, jump, "RunJump"},   {jump, 42, jump, "RunJump"},   {jump, 42, fly, "HighStunt"}};
    Ride ride;
    for (const auto& one : cases) {
        SCOPED_TRACE(&one - cases);
        one.first(*ride.hero);
        ride.wait(one.frames);
        one.then(*ride.hero);
        ride.wait(12);
        EXPECT_TRUE(ride.hero->get<Animator>()->state().starts_with(one.pose)) << ride.hero->get<Animator>()->state();
        ride.wait(90);
    }
}

// The second thumb comes down before the first has let go.
TEST(Moves, AnswerBothThumbs) {
    Ride ride;
    Touches& touches = ride.interface.touches;
    const auto swipe = [&](int thumb, Vector2 from, Vector2 way) {
        touches.down(thumb, from), ride.wait(1);
        if (thumb == 2) touches.up(1, {100, 600}), ride.wait(2);
        touches.move(thumb, from + way), ride.wait(1);
    };
    swipe(1, {100, 600}, {-40, 0});
    EXPECT_EQ(ride.hero->currentSlotPosition, SlotPosition::Left);
    swipe(2, {500, 600}, {0, 40});
    EXPECT_TRUE(ride.hero->isJumping);
}

static void press(Ride& ride, SDL_Scancode key) {
    takeInput(ride.interface, {.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = key}}});
}

// Two keys at once are two moves, even while the mouse is held.
TEST(Moves, AnswerKeysThatArePressedTogether) {
    Ride ride;
    ride.interface.touches.down(0, ride.interface.middle());
    ride.wait(6);
    for (const SDL_Scancode key : {SDL_SCANCODE_KP_4, SDL_SCANCODE_SPACE}) press(ride, key);
    ride.wait(6);
    EXPECT_EQ(ride.hero->currentSlotPosition, SlotPosition::Left);
    EXPECT_TRUE(ride.hero->isJumping);
}

// The mouse's swipe goes on as if there were none, and counts once.
TEST(Moves, AnswerKeysInTheMiddleOfASwipe) {
    Ride ride;
    ride.hero->changeSlots(true);
    const Vector2 from = ride.interface.middle();
    ride.interface.touches.down(0, from);
    for (const float way : {24.f, 100.f}) {
        ride.interface.touches.move(0, from - Vector2(way, 0));
        ride.wait(2);
        press(ride, SDL_SCANCODE_SPACE);
        ride.wait(6);
    }
    EXPECT_EQ(ride.hero->currentSlotPosition, SlotPosition::Center);
    EXPECT_TRUE(ride.hero->isJumping);
}

TEST(Moves, ByKeysHideThePointerUntilTheMouseMoves) {
    Ride ride;
    for (int again = 0; again < 2; ++again) {
        takeInput(ride.interface, {.motion = {.type = SDL_MOUSEMOTION}});
        EXPECT_EQ(SDL_ShowCursor(SDL_QUERY), SDL_ENABLE);
        press(ride, SDL_SCANCODE_SPACE);
        EXPECT_EQ(SDL_ShowCursor(SDL_QUERY), SDL_DISABLE);
    }
}

// Whatever he does, its speed changes by less than 0.2 m from one frame to the next.
TEST(Moves, NeverJerkTheCamera) {
    for (const PowerUpTypes power :
         {PowerUpTypes::None, PowerUpTypes::JetPack, PowerUpTypes::Sleigh, PowerUpTypes::Matki}) {
        Ride ride;
        InfiniteObjectGenerator::instance->EnableAllObstacles(true);
        GameManager::instance->godMode = true;
        GameManager::instance->object->add<TestRider>();
        if (power != PowerUpTypes::None) GameManager::instance->activatePowerUp(power, true);
        const Object& camera = *CameraController::instance->object;
        Vector3 last = camera.position(), speed{0, 0, 0};
        for (int frame = 0; frame < (power == PowerUpTypes::None ? 7200 : 900); ++frame) {
            ride.wait(1);
            const Vector3 now = camera.position() - last;
            ASSERT_LT(length(now - speed), 0.2f) << "power-up " << int(power) << ", frame " << frame;
            last = camera.position(), speed = now;
        }
    }
}

TEST(Moves, KeepHimInThePictureFromEdgeToEdge) {
    Ride ride;
    ride.hero->changeSlots(false), ride.wait(60);
    for (int swipe = 0; swipe < 2; ++swipe) ride.hero->changeSlots(true), ride.wait(1);
    for (int frame = 0; frame < 60; ++frame, ride.wait(1))
        EXPECT_LT(ride.hero->object->position().x - CameraController::instance->object->position().x, 1.42f);
}

TEST(Moves, FasterWithTheDistance) {
    Ride ride;
    const float distances[] = {0, 150, 300, 750, 1200, 3000, 5000, 90000};
    const float speeds[] = {14, 15.5f, 17, 18.5f, 20, 22, 23, 23};
    for (int i = 0; i < 8; ++i) {
        ride.hero->totalMoveDistance = distances[i];
        ride.hero->forwardSpeeds.reset();
        ride.wait(1);
        EXPECT_NEAR(ride.hero->forwardSpeed * 60, speeds[i], 0.01f) << "after " << distances[i];
    }
}

// A slide lasts as long as ever, whenever the game is paused.
TEST(Moves, PauseKeepsWhatIsLeftOfASlide) {
    Ride ride;
    ride.hero->slide();
    int low = 0;
    for (int frame = 0; frame < 200; ++frame) {
        if (frame == 20) GameManager::instance->pauseGame(true, false, false);
        if (frame == 120) GameManager::instance->pauseGame(false, false, false);
        ride.world.step();
        low += ride.hero->isSliding;
    }
    EXPECT_NEAR(low, 144, 1);
}

// Another window in front, or this one minimised: the menu waits, and then he goes on with what he was doing.
TEST(Moves, GoOnAfterThePlayerHasLookedElsewhere) {
    const std::array<void (*)(PlayerController&), 3> moves{[](PlayerController& hero) { hero.jump(false); },
                                                           [](PlayerController& hero) { hero.slide(); },
                                                           [](PlayerController& hero) { hero.changeSlots(true); }};
    for (const auto& move : moves) {
        SCOPED_TRACE(&move - moves.data());
        const auto ride = [&](bool looksAway) {
            Ride ride;
            InfiniteObjectGenerator::instance->EnableAllObstacles(true);
            GameManager::instance->godMode = true;
            ride.plate->destroy();
            ride.wait(300);
            move(*ride.hero);
            ride.wait(9);
            if (looksAway) {
                ride.world.setFocused(false), ride.world.setPaused(true);
                ride.world.setPaused(false), ride.world.setFocused(true);
                ride.wait(3);
                EXPECT_TRUE(GameManager::instance->gamePaused);
                const auto before = places();
                ride.wait(200);
                EXPECT_TRUE(before == places());
                GameManager::instance->pauseGame(false, true, true);
                while (GameManager::instance->gamePaused) ride.wait(1);
                ride.wait(20);
            } else {
                ride.wait(22);
            }
            EXPECT_NEAR(DataManager::instance->score, ride.hero->totalMoveDistance, 0.01f);
            return places();
        };
        EXPECT_TRUE(ride(true) == ride(false));
    }
}

TEST(Moves, ARetryFindsHimReadyInAnyPose) {
    Ride ride;
    GameManager& game = *GameManager::instance;
    const std::array<void (*)(PlayerController&), 4> poses{
        [](PlayerController& hero) { hero.jump(false); }, [](PlayerController& hero) { hero.slide(); },
        [](PlayerController& hero) { hero.changeSlots(true); },
        [](PlayerController&) { GameManager::instance->pauseGame(true, false, false); }};
    for (const auto& pose : poses) {
        SCOPED_TRACE(&pose - poses.data());
        pose(*ride.hero);
        ride.wait(10);
        game.restartGame(true);
        ride.wait(20);
        EXPECT_NEAR(ride.height(), 0, 0.01f);
        EXPECT_EQ(ride.hero->object->position().x, 0);
        EXPECT_FALSE(ride.hero->isJumping || ride.hero->isSliding || ride.hero->inAir() || game.gamePaused);
        EXPECT_EQ(ride.hero->get<CapsuleCollider>()->height, 1.3f);
        EXPECT_NEAR(ride.hero->totalMoveDistance, 20 * 14 / 60.f, 0.1f);
    }
}

TEST(Moves, SameSeedGivesTheSameRide) {
    const auto ride = [](std::uint64_t seed) {
        Ride ride(seed);
        InfiniteObjectGenerator::instance->EnableAllObstacles(true);
        GameManager::instance->godMode = true;
        GameManager::instance->object->add<TestRider>();
        std::vector<Vector3> way;
        for (int frame = 0; frame < 3600; ++frame) ride.world.step(), way.push_back(ride.hero->object->position());
        return way;
    };
    const auto first = ride(7);
    EXPECT_TRUE(first == ride(7));
    EXPECT_FALSE(first == ride(8));
}
