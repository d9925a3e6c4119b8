// What a window shows, to the last dot.
#include "core/world.h"
#include "picture/screen.h"
#include "widgets/canvas.h"

#include <gtest/gtest.h>

using namespace engine;

// The smaller the window, the more of what lies beside a sprite is in its last dots.
TEST(Picture, WoodenPagesReachAllEdgesOfAnyWindow) {
    picture::Screen screen{720, 1280};
    picture::Renderer renderer{720, 1280};
    for (const int height : {576, 763, 1280}) {
        // The division drops the rest: 763 gives 429 where the exact width is a little more, so
        // edges that don't fall on whole dots are tested too.
        const int width = height * 9 / 16;
        renderer.resize(width, height);
        Interface interface { "assets" };
        interface.resize(width, height);
        Canvas canvas{interface};
        World world{{.folder = ".", .onReport = [](const Report&) {}}};
        world.addScene("Test", R"([{"name": "Root", "ScreenRoot": {}, "children": [{"template": "widgets/Page"}]}])");
        world.loadScene("Test");
        // The shade is hidden so that the colours compared below come from the page itself.
        world.find("Shade")->setActive(false);
        renderer.draw({.sky = false}, {}, {});
        renderer.finish();
        canvas.paint(), canvas.draw();
        const picture::Image image = renderer.shot();
        const auto red = [&](int x, int y) { return int(image.rgba[std::size_t(y * width + x) * 4]); };
        // The middle row serves as the measure for the top and bottom rows. The last column is
        // left out here and compared with its neighbour further down, so a faulty right edge can't
        // be measured against itself.
        for (const int x : {0, width / 2, width - 2}) {
            EXPECT_NEAR(red(x, 0), red(x, height / 2), 2) << height;
            EXPECT_NEAR(red(x, height - 1), red(x, height / 2), 2) << height;
        }
        EXPECT_NEAR(red(width - 1, height / 2), red(width - 2, height / 2), 2) << height;
    }
}
