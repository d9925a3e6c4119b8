#pragma once

#include "heroes/CharacterManager.h"

// Something that is handed over: by a box, the wheel, the daily word or a gift.
struct Reward {
    using Type = PowerUpDataManager::eRewardType;
    static constexpr auto MYSTERY_BOX = Type(int(Type::MAX) + 1);   // in no table of prizes: the daily word brings it

    Type type = Type::COINS;
    int amount = 0;
    CharacterType rider = CharacterType::NONE;   // whose badges they are

    void give(const std::string& mode) const;   // into the saved game; the mode says for what
    Price money() const;                        // that it is; 0 of something else
    bool isOver() const;                        // badges of a rider who is his already

    std::string picture() const;   // a sprite; its large one is called the same with "_large"
    std::string title() const;
    std::string description() const;
};

// Draws one of several by their weights. Without any weight it is the first.
int drawByWeight(const std::vector<int>& weights);
