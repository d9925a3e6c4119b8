#pragma once

#include "base/Saved.h"

// A moment as saved games keep it: in tenths of microseconds since the year 1, below two bits for the kind of time.
class SavedMoment {
public:
    explicit SavedMoment(std::string key) : text(std::move(key), "0") {}
    std::int64_t get() const;   // milliseconds since 1970; 0: none, or no number
    void set(std::int64_t milliseconds);

private:
    Saved<std::string> text;
};
