// The kinds of power-ups and rewards, and the clock of everything that lasts a while and may be paused.
#pragma once

#include "engine.h"

enum class PowerUpTypes {
    DoubleCoin,
    CoinMagnet,
    Invincibility,
    SpeedIncrease,
    HeadStart,
    MegaHeadStart,
    Revive,
    MegaCoin,
    MysteryBox,
    ScoreBooster,
    MileStone,
    JetPack,
    HoverBoard,
    Matki,
    Modak,
    CharacterToken,
    Sleigh,
    None,
};

enum class SpecialPowerUpTypes { HoverBoard, HeadStart, MegaHeadStart, None };

struct PowerUpDataManager {
    enum class eRewardType {
        NONE,
        COINS,
        SHIELD,
        SPEEDBOOST,
        HEADSTART,
        COIN_MAGNET,
        COIN_DOUBLER,
        SCORE_BOOSTER,
        MEGAHEADSTART,
        PREMIUM_CURRENCY,
        CAP,
        MAX,
    };
};

// Keeps what is left of an effect's time when a pause interrupts it.
struct CoroutineData {
    double startTime = 0;
    float duration = 0;

    void calcuateNewDuration() { duration -= float(gameTime() - startTime); }
};
