// What a full screen costs the game: while it stands there, and when it opens.
#include "core/world.h"
#include "picture/screen.h"
#include "widgets/canvas.h"
#include "widgets/widgets.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Members are built in the order they stand here: the canvas takes the interface, which therefore
// has to come before it.
struct Game {
    picture::Screen screen{720, 1280};
    Interface interface { "assets" };
    Canvas canvas{interface};
    World world{{.folder = "."}};
    Object* root = nullptr;

    Game() {
        world.addScene("Bench", R"([{"name": "Root", "ScreenRoot": {}}])");
        world.loadScene("Bench");
        root = world.find("Root", Hidden::Include);
    }
    void frame() { interface.step(frameTime()), world.step(), canvas.paint(), canvas.draw(); }
    // Thirty frames pass before measuring, so the work of the first ones isn't counted.
    void settle() {
        for (int i = 0; i < 30; ++i) frame();
    }
};

void aScreenStandsThere(benchmark::State& state) {
    Game game;
    // Whole galleries are added until there are at least 300 widgets. The true number can be
    // higher and is therefore reported with the result.
    while (game.root->getAllInChildren<Widget>().size() < 300)
        clone(game.world.templateNamed("widgets/Gallery"))->setParent(game.root);
    game.settle();
    for (auto _ : state) game.frame();
    state.counters["widgets"] = double(game.root->getAllInChildren<Widget>().size());
    state.counters["draws"] = game.canvas.draws;
}
BENCHMARK(aScreenStandsThere)->Unit(benchmark::kMillisecond);

void aScreenOpens(benchmark::State& state) {
    Game game;
    Object* screen = clone(game.world.templateNamed("widgets/Gallery"));
    screen->setParent(game.root);
    game.settle();
    // One round is two frames, one with the screen hidden and one in which it opens again, so the
    // time shown covers both.
    for (auto _ : state) {
        screen->setActive(false);
        game.frame();
        screen->setActive(true);
        game.frame();
    }
}
BENCHMARK(aScreenOpens)->Unit(benchmark::kMillisecond);

}   // namespace

BENCHMARK_MAIN();
