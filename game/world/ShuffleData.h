#pragma once

#include <vector>

// A bag that hands out each entry once before it is shuffled again.
struct ShuffleData {
    std::vector<int> collection;
    int lastIndex = -1;   // the last position drawn; -1: the next draw shuffles

    void Initialize(int length, int frequency);   // 0, 1, ... length - 1, that many times over
    int GetNextShuffledValue();                   // -1 from an empty bag
    int GetNextShuffledElement();                 // its position instead
};
