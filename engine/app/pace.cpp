#include "app/pace.h"

#include <algorithm>
#include <cmath>

namespace engine {

constexpr double stepsASecond = 60;
constexpr int longestLeap = 6;   // steps between two pictures; time beyond is lost

void Pace::setMonitor(int picturesASecond) {
    const bool showsEachStep = picturesASecond == 0 || std::abs(picturesASecond - stepsASecond) <= 1;
    period_ = showsEachStep ? 0 : 1. / picturesASecond;
}

double Pace::usual() const { return isBetween() ? period_ : 1 / stepsASecond; }

Pace::Picture Pace::next(double now) {
    const double passed = last_ > 0 ? now - last_ : usual();
    const Picture picture = isBetween() ? between(passed) : whole(passed);
    if (picture.share > 0) last_ = now;
    return picture;
}

// Half a step early or late doesn't matter, a skipped one does.
Pace::Picture Pace::whole(double passed) {
    const double late = passed * stepsASecond - ahead_;
    const int due = int(late + 0.5);
    if (due <= 0) return {0, 0, (0.5 - late) / stepsASecond};
    ahead_ = due - late;
    return {std::min(due, longestLeap)};
}

// A picture stands for whole periods of the monitor, whenever the machine finds time to begin it. What remains between
// them and the clock is made up so slowly that nobody sees it.
Pace::Picture Pace::between(double passed) {
    if (passed < 0.9 * period_) return {0, 0, 0.9 * period_ - passed};
    const double periods = passed / period_, whole = std::round(periods);
    const double stands = std::abs(periods - whole) < 0.3 ? whole * period_ : passed;
    drift_ += passed - stands;
    const double made = drift_ * 0.05;
    drift_ -= made;
    ahead_ -= (stands + made) * stepsASecond;
    const int due = std::max(0, int(std::ceil(-ahead_)));
    ahead_ += due;
    if (due > longestLeap) ahead_ = 0;
    return {std::min(due, longestLeap), float(1 - ahead_)};
}

void Relief::see(double now, double passed, double usual) {
    const double late = 1.5 * std::max(usual, 1 / stepsASecond);
    constexpr int enough = 15;   // late pictures more than others
    late_ = std::max(0, late_ + (passed > late ? 1 : -1));
    if (needed_ ? now < until_ : late_ < enough) return;
    needed_ = !needed_, late_ = 0;
    if (needed_) until_ = now + length_, length_ *= 2;
}

}   // namespace engine
