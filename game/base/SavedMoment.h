#pragma once

#include "base/Saved.h"

// Moments as saved games keep them: in tenths of microseconds since the year 1. They read as milliseconds since 1970;
// 0: none, or no number.

// In UTC, below two bits for the kind of time.
class SavedMoment {
public:
    explicit SavedMoment(std::string key) : text(std::move(key), "0") {}
    std::int64_t get() const;
    void set(std::int64_t milliseconds);

private:
    Saved<std::string> text;
};

// By the local clock. How far that was ahead of UTC stands beside it, so that a journey changes nothing.
class SavedLocalMoment {
public:
    explicit SavedLocalMoment(const std::string& key) : text(key, "0"), minutesAhead(key + "_MINUTES_AHEAD") {}
    std::int64_t get();
    void set(std::int64_t milliseconds);

private:
    Saved<std::string> text;
    Saved<int> minutesAhead;
};

// How much of a wait is left. Three times as much can't be true: a clock was wrong, and nobody waits.
std::int64_t leftOf(std::int64_t wait, std::int64_t end, std::int64_t now);
