#pragma once

#include "engine.h"

#include <algorithm>

using namespace engine;

// The word of the day, and which of its letters have been found on the road.
struct DailyWord {
    STATIC(Event<>, onLetter);   // another one was found

    std::string letters, picked;

    static DailyWord today();
    static std::string timeLeft();   // "05:42:10"

    int found() const { return std::min(int(picked.size()), int(letters.size())); }
    bool complete() const { return picked.size() >= letters.size(); }
    std::vector<bool> lit() const;      // letters match by what they are, not by their place
    void showIn(Object& cells) const;   // of which there has to be one; long words get smaller ones
};

char missingLetter();   // the next to find; 0 when there is none, or none that has a model

// Credits a letter that the hero has found. False: the word has no free place for it.
bool CollectLetters(char letter);
