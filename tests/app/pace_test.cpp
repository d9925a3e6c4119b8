// Movement is even on any monitor, and a touch is seen as soon as ever.
#include "app/pace.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>
#include <vector>

using engine::Pace, engine::Relief;

namespace {

struct Evening {
    double uneven = 0;   // how much the way from picture to picture differs, as a share of it
    double answer = 0;   // seconds from a touch to the first picture of a step that knows of it
    int steps = 0;
};

// Ten seconds at a monitor that shows `rate` pictures a second to a game that believes in `known`. It begins each one
// up to 1.5 ms after the last was shown.
Evening play(double rate, int known) {
    std::mt19937 chance(3);
    std::uniform_real_distribution<double> delay(0, 0.0015);
    Pace pace;
    pace.setMonitor(known);
    Evening evening;
    std::vector<double> ways;
    double seen = 0, before = 0, touched = 1;
    const int refreshes = int(10 * rate);
    for (int refresh = 1; refresh <= refreshes; ++refresh) {
        double begun = refresh / rate + delay(chance);
        Pace::Picture picture = pace.next(100 + begun);
        while (picture.share == 0 && begun + 0.001 < (refresh + 0.7) / rate)
            picture = pace.next(100 + (begun += 0.001));
        evening.steps += picture.steps;
        if (picture.share > 0) seen = evening.steps - 1 + double(picture.share);
        if (begun > 1) ways.push_back(seen - before);
        before = seen;
        for (; picture.steps > 0 && touched < begun; touched += 0.0137) evening.answer += (begun - touched) / 657;
    }
    const double usual = 60 / rate;
    for (const double way : ways) evening.uneven += (way - usual) * (way - usual) / double(ways.size());
    evening.uneven = std::sqrt(evening.uneven) / usual;
    return evening;
}

}   // namespace

TEST(Pace, IsEvenOnAnyMonitor) {
    for (const double rate : {59.94, 60., 74.97, 120., 143.86, 165.}) {
        const Evening steps = play(rate, 0), evening = play(rate, int(std::lround(rate)));
        std::printf("%6.2f Hz: uneven %4.1f %%, with whole steps %5.1f %%; a touch is seen after %.1f ms, %.1f ms\n",
                    rate, 100 * evening.uneven, 100 * steps.uneven, 1000 * evening.answer, 1000 * steps.answer);
        EXPECT_LT(evening.uneven, 0.06) << rate;
        EXPECT_NEAR(evening.steps, 600, 2) << rate;
        EXPECT_LT(evening.answer, steps.answer + 0.001) << rate;
    }
}

// Nothing moves, and nothing is shown that would wait for the monitor.
TEST(Pace, SleepsOnceFromOnePictureToTheNext) {
    for (const int known : {0, 50, 60, 75, 144}) {
        Pace pace;
        pace.setMonitor(known);
        double now = 100;
        int steps = 0, slept = 0, pictures = 0;
        while (now < 110) {
            const Pace::Picture picture = pace.next(now);
            steps += picture.steps;
            picture.share > 0 ? ++pictures : ++slept;
            now += picture.wait + 0.0001;
        }
        EXPECT_NEAR(slept, pictures, 1) << known;
        EXPECT_NEAR(steps, 600, 3) << known;
    }
}

TEST(Relief, DoesntTakeASlowMonitorForASlowMachine) {
    for (const double usual : {1 / 60., 1 / 24.}) {
        Relief relief;
        double now = 0;
        const auto show = [&](double passed) {
            for (int i = 0; i < 100; ++i) relief.see(now += passed, passed, usual);
            return relief.isNeeded();
        };
        EXPECT_FALSE(show(usual));
        EXPECT_TRUE(show(2 * usual));
    }
}
