#pragma once

#include <string>

// The years on the wheel, endless in both directions. "----" stands among them, and takes one value of its own.
class YearWheel {
public:
    YearWheel(int currentYear, int minAge, int dashAfterAge, int minYear);

    void turn(int steps) { centre_ = step(centre_, steps); }
    int valueAt(int row) const { return step(centre_, -row); }   // rows below the middle are older years
    std::string captionAt(int row) const;
    bool hasYear() const { return centre_ != dashValue_; }
    int age() const;   // of somebody born in the year in the middle

private:
    int step(int value, int steps) const;
    int yearOf(int value) const { return value > dashValue_ ? value - 1 : value; }

    int maxYear_, dashValue_, minYear_, centre_;
};
