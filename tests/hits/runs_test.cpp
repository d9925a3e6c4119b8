// Whatever happens in a run, the next one begins as the first did, and the player gets what he has collected.
#include "tests/Ride.h"

#include "core/tween.h"
#include "hud/CoinGUICollection.h"
#include "run/CameraController.h"
#include "run/ChaseController.h"
#include "stage/animator.h"
#include "stage/emitter.h"
#include "tests/rounds.h"
#include "ui/GUIManager.h"
#include "world/CoinObjects.h"
#include "world/ObstacleObject.h"

#include <algorithm>
#include <set>

// What nobody but this test asks for: an explicit instantiation may name private members.
int tasksOf(const Component& component);
bool isFlying(const CoinObject& coin);
std::size_t listenersOf(const Event<bool>& event);
template<auto tasks, auto listeners, auto collect> struct Peek {
    friend int tasksOf(const Component& component) { return component.*tasks; }
    friend bool isFlying(const CoinObject& coin) { return coin.*collect; }
    friend std::size_t listenersOf(const Event<bool>& event) { return (event.*listeners).size(); }
};
template struct Peek<&Component::tasks_, &Event<bool>::listeners_, &CoinObject::collect>;

namespace {

using State = std::set<std::string>;

// Everything that a power-up or an accident may have left on somebody.
void describe(const Object& object, State& state) {
    state.insert(object.path() + (object.isActive() ? " is there" : " is hidden"));
    for (const Component* part : object.components()) {
        const std::string name = object.path() + ": " + std::string(part->type().name);
        if (!part->isEnabled() && !dynamic_cast<const Tween*>(part)) state.insert(name + " is off");
        if (const int tasks = tasksOf(*part)) state.insert(name + " has tasks: " + std::to_string(tasks));
    }
    for (const Object* child : object.children()) describe(*child, state);
}

State stateOf(const Ride& ride) {
    State state;
    const GameManager& game = *ride.game;
    const PlayerController& hero = ride.hero();
    const auto body = hero.get<CapsuleCollider>();
    for (const Object* one : {hero.object, CameraController::instance->object, ChaseController::instance->object,
                              game.object, ride.powerUps->object})
        describe(*one, state);
    const std::pair<const char*, double> numbers[] = {
        {"weight", hero.gravity},
        {"lane", int(hero.currentSlotPosition)},
        {"height", hero.object->position().y},
        {"body", body->height},
        {"body's axis", int(body->axis)},
        {"flies", hero.dronesActive},
        {"blinks", hero.blinkPlayer},
        {"stumbles", hero.isStumbling},
        {"slides", hero.isSliding},
        {"jumps", hero.isJumping},
        {"dies", hero.bDeathAnimatPlaying},
        {"on the board", hero.IsHoverboardActive},
        {"in flight", game.portalCoinEntry},
        {"magnet", game.isCoinMagnetActivated},
        {"revive", game.isReviveActive},
        {"no controls", game.bDisableControlsAfterCollision},
        {"paused", game._gamePaused},
        {"power-up", int(ride.powerUps->activePowerUp)},
        {"special one", int(ride.powerUps->activeSpecialPowerUp)},
        {"listeners", double(listenersOf(game.onPauseGame))},
    };
    for (const auto& [name, value] : numbers) state.insert(name + (" " + std::to_string(value)));
    state.insert("plays " + hero.get<Animator>()->state());
    return state;
}

// Half a second after a retry, on an empty road: what stands there listens, too.
State stateAfterRetry(Ride& ride) {
    ride.game->restartGame(true);
    InfiniteObjectGenerator::instance->EnableAllObstacles(false);
    ride.wait(0.5);
    State found = stateOf(ride);
    InfiniteObjectGenerator::instance->EnableAllObstacles(true);
    return found;
}

State difference(const State& one, const State& other) {
    State found;
    std::ranges::set_symmetric_difference(one, other, std::inserter(found, found.end()));
    return found;
}

struct RandomRuns : Ride {
    Random random;
    std::vector<Ref<CoinObject>> coins;
    int reached = 0;   // the value of all coins that have come to him in this run

    explicit RandomRuns(std::uint64_t seed) : Ride(seed) { random.seed(seed); }

    void wait(double seconds) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            if (frame % 30 == 0) findCoins();
            std::erase_if(coins, [](const auto& coin) { return !coin || !coin->object->isActiveInScene(); });
            for (const auto& coin : coins)
                if (!isFlying(*coin)) coin->coinValue = 0;
            Ride::wait(World::frameLength);
            for (const auto& coin : coins)
                if (coin && hasArrived(*coin)) reached += coin->coinValue;
        }
    }

    // Its row is still there: it wasn't cleared away.
    static bool hasArrived(const CoinObject& coin) {
        return !coin.object->isActive() && coin.object->parent()->isActiveInScene();
    }

    void findCoins() {
        coins.clear();
        for (const Object* root : world.roots())
            for (CoinObject* coin : root->getAllInChildren<CoinObject>()) coins.push_back(coin);
    }

    void pickUp(const char* name) {
        const Ref<Object> thing = clone(templateNamed(std::string("pickups/") + name));
        thing->setPosition(hero().object->position() + up);
        wait(0.05);
        thing->destroy();
    }

    void meet(const char* name) {
        const auto thing = clone(templateNamed(std::string("obstacles/") + name))->get<ObstacleObject>();
        thing->object->setPosition(hero().object->position() + Vector3{random.range(-1.f, 1.f), 0, 0.9f});
        thing->onTriggerEnter(*hero().get<CapsuleCollider>());
        thing->object->destroy();
    }

    template<std::size_t count> const char* any(const char* const (&names)[count]) {
        return names[random.range(0, int(count))];
    }

    void act() {
        switch (random.range(0, 24)) {
            case 0:
            case 1: return meet(any({"barrier", "pipe", "ladder", "letter_box", "taxi", "OBS_WaterDrop", "17_Box"}));
            case 2:
            case 3:
            case 4:
            case 5:
                return pickUp(any({"CoinMagnet", "DoubleCoin", "SpeedIncrease", "Invincibility", "JetPack", "Sleigh",
                                   "Revive", "MysteryBox", "Matki", "MileStone"}));
            case 6: return game->activatePowerUp(PowerUpTypes::Matki, true);
            case 7: return powerUps->ActivateSpecialPowerUp(SpecialPowerUpTypes(random.range(0, 3)));
            case 8: return pause();
            default: interface.perform(any({"left", "right", "up", "down"}));
        }
    }

    void pause() {
        game->pauseGame(true, true, false);
        wait(random.range(0.f, 2.f));
        game->pauseGame(false, true, random.range(0, 2) == 0);
        while (game->_gamePaused) wait(0.1);
    }

    // He may fall, be offered a second chance, and take it.
    void ride(float seconds) {
        const double end = now + seconds;
        while (now < end && !isOver()) {
            if (game->gameActive) act();
            if (game->isReviveActive && random.range(0, 12) == 0) game->ActivateRevive(true);
            wait(random.range(0.f, 1.f));
        }
    }

    bool isOver() const {   // also while the boxes and missions that he has found and finished come first
        const GUIState page = game->guiManager->guiState;
        return page == GUIState::EndGame || page == GUIState::TimerMysteryBox || page == GUIState::MissionComplete;
    }
};

}   // namespace

TEST(Runs, BeginAsTheFirstOneDidAndBookEachCoinOnce) {
    const int runs = rounds("RUNS", 100);
    State fresh;
    {
        Ride first;
        fresh = stateAfterRetry(first);
    }
    int booked = 0;
    for (int seed = 1; (seed - 1) * 20 < runs; ++seed) {
        RandomRuns game(seed);
        for (int run = 0; run < 20; ++run) {
            SCOPED_TRACE("seed " + std::to_string(seed) + ", run " + std::to_string(run));
            CoinGUICollection::instance->gameOver();   // those that are still on their way to the counter
            const int before = game.data->GetTotalCoins();
            game.reached = 0;
            game.data->reset();
            game.ride(game.random.range(1.f, 40.f));
            CoinGUICollection::instance->gameOver();
            if (game.game->gameActive && game.random.range(0, 2)) game.game->pauseGame(true, true, false);
            EXPECT_EQ(game.data->getLevelCoins(), game.reached);
            EXPECT_EQ(game.data->GetTotalCoins(), before + (game.isOver() ? game.reached : 0));
            booked += game.isOver();
            ASSERT_EQ(difference(stateAfterRetry(game), fresh), State{});
            ASSERT_FALSE(HasFailure());
        }
    }
    EXPECT_GT(booked, runs / 10);
}

// Power-ups, letters and all else that one can pick up, coins left out, on the next so many metres.
int thingsToPickUp(Ride& ride, float metres) {
    constexpr float step = 10, ahead = 20;
    const float& way = ride.hero().totalMoveDistance;
    int count = 0;
    for (float next = way; metres > 0; metres -= step, next += step) {
        while (way < next) ride.step();
        const float begin = ride.hero().object->position().z + ahead + next - way;
        const auto isNext = [&](const CollidableObject* thing) {
            const float place = thing->object->position().z;
            return (thing->objectType == ObjectType::PowerUp || thing->objectType == ObjectType::Word) &&
                   place >= begin && place < begin + step;
        };
        count += int(std::ranges::count_if(
            InfiniteObjectGenerator::instance->object->getAllInChildren<CollidableObject>(), isNext));
    }
    return count;
}

// However the last one ended.
TEST(Runs, AreAsRichTheTenthTimeAsTheFirst) {
    Ride ride;
    ride.game->godMode = true;
    int all = 0;
    for (int run = 1; run <= 10; ++run) {
        SCOPED_TRACE(run);
        const int found = thingsToPickUp(ride, 1200);
        EXPECT_GE(found, 3);   // seldom so few
        all += found;
        if (run % 2 == 0) {
            ride.game->restartGame(true);
        } else {
            ride.game->backToMainMenu(true);
            ride.wait(1);
            ride.ride();
        }
    }
    EXPECT_GE(all, 40);
}

TEST(Runs, TheBestSoFarIsCheeredOnce) {
    Ride run;
    const auto cheers = [&] { return run.hero().object->child("Confetti")->get<Emitter>()->isPlaying(); };
    run.wait(1);
    EXPECT_FALSE(cheers());   // the first ride has nothing to beat
    run.data->setHighScore(run.data->getScore(false) + 5);
    run.wait(0.1);
    EXPECT_FALSE(cheers());
    run.wait(1);
    EXPECT_TRUE(cheers());
    run.wait(2);
    EXPECT_FALSE(cheers());
}
