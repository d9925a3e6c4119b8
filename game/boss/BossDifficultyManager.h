#pragma once

#include "base/Singleton.h"

#include "engine.h"

// How many hits the boss takes, from that fight of a run on.
struct BossDifficulty {
    FIELD(int, bossFightNumber);
    FIELD(int, health);
};

struct BossDifficultyData {
    FIELD(std::vector<BossDifficulty>, bossDifficulties);
};

class BossDifficultyManager : public Singleton<BossDifficultyManager> {
public:
    BossDifficultyData BossData;
    int bossval = 0;   // the number of the fight that comes next in this run, from 1

    const BossDifficulty* BossFight() const;   // none: he is as strong as he was

private:
    friend Singleton;
    BossDifficultyManager();
};
