#pragma once

// What each level asks of the player, and what it brings. There is no table of levels yet.
struct LevelUpManager {
    static int GetNumberOfStarsRequiredforCurrenLevel() { return 0; }
    static int GetBonusCoinsForCurrentLevel() { return 0; }
};
