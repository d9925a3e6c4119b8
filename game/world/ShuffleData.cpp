#include "world/ShuffleData.h"

#include "engine.h"

void ShuffleData::Initialize(int length, int frequency) {
    collection.clear();
    for (int i = 0; i < length * frequency; ++i) collection.push_back(i % length);
}

int ShuffleData::GetNextShuffledValue() {
    const int position = GetNextShuffledElement();
    return position < 0 ? -1 : collection[position];
}

int ShuffleData::GetNextShuffledElement() {
    const int count = int(collection.size());
    if (count == 0) return -1;
    if (lastIndex < 0)
        for (int i = 0; i < count; ++i) std::swap(collection[i], collection[randomInt(i, count)]);
    const int position = lastIndex + 1;
    lastIndex = position < count - 1 ? position : -1;
    return position;
}
