#include "startup/YearWheel.h"

#include <algorithm>

YearWheel::YearWheel(int currentYear, int minAge, int dashAfterAge, int minYear)
    : maxYear_(currentYear),
      dashValue_(currentYear + std::min(minAge, dashAfterAge - 1) - dashAfterAge),
      minYear_(std::min(minYear, dashValue_)),
      centre_(dashValue_) {}

// One value more than there are years.
int YearWheel::step(int value, int steps) const {
    const int values = maxYear_ - minYear_ + 2;
    return minYear_ + ((value + steps - minYear_) % values + values) % values;
}

std::string YearWheel::captionAt(int row) const {
    const int value = valueAt(row);
    return value == dashValue_ ? "----" : std::to_string(yearOf(value));
}

int YearWheel::age() const { return maxYear_ - yearOf(centre_); }
