// What the store sells by the piece.
#pragma once

#include "base/Saved.h"

#include <array>

// The boosters, in the order of data/GD_PowerUp_ROW.xml.
enum class StoreRow { HeadStart, MegaHeadStart, ScoreBooster, HoverBoard };

struct PowerUpData {
    std::string id, name, description;
    int cost = 0;   // in coins
    int goal = 0;   // metres of a rocket
    float drop = 0;
};

class StoreData : public Component {
public:
    STATIC(Ref<StoreData>, instance);

    FIELD(int, mysteryBoxPrice) = 500;

    std::array<PowerUpData, 4> powerUpData;

    void onCreate() override;
    void UpdateDate();   // reads it all again, in the language of now

    const PowerUpData& row(StoreRow booster) const { return powerUpData[std::size_t(booster)]; }
    SavedCount& stock(StoreRow booster) const;   // that the player owns
    bool sell(StoreRow booster);                 // false when coins are missing
    void sellMysteryBox();                       // and opens it
};
