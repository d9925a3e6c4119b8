#pragma once

#include "engine.h"

struct LevelUp {
    int numberOfStarsRequired = 0, bonusCoins = 0;
};

// What each level asks of the player, and what it brings.
class LevelUpManager : public Component {
public:
    STATIC(Ref<LevelUpManager>, instance);

    std::vector<LevelUp> gameLevels;   // the first is for players who have just begun

    void onCreate() override;
    int GetNumberOfStarsRequiredforCurrenLevel() const { return currentLevel().numberOfStarsRequired; }
    int GetBonusCoinsForCurrentLevel() const { return currentLevel().bonusCoins; }
    void collect();   // a level-up that is due: all of it or, if the game ends meanwhile, nothing

private:
    LevelUp currentLevel() const;   // the last row goes on for ever
};
