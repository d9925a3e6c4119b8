#pragma once

#include "engine.h"

enum class Festival { None, IndependenceDay, Janmasthami, Ganesha, Santa, RepublicDay, ValentinesDay, Diwali, Holi };

struct MatkiPowerUpData {
    FIELD(int, collectionTarget);
    FIELD(int, probability);
    FIELD(int, matkiModeCoinMultiplier);
    FIELD(float, flyDuration);
    FIELD(float, fillDuration);
};

struct ModakCollectibleData {
    FIELD(int, collectionTarget);
    FIELD(int, probability);
    FIELD(int, rewardAmount);
    FIELD(float, fillDuration);
};

struct FestivalSaveData {
    FIELD(Festival, festival);
    FIELD(MatkiPowerUpData, matkiData);
    FIELD(ModakCollectibleData, modakData);
};

// Which festival the town celebrates, and what there is to collect for it.
struct FestivalsConfigData {
    FestivalSaveData data;

    void ReadDataFromPlugin();   // keeps what it has when the file is missing or damaged
};
