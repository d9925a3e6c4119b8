// What designers fill in for rewards: data/DataHandler.json.
#pragma once

#include "base/PowerUpTypes.h"

// A piece of a costume, won after so many metres of all runs together.
struct Add_On_Rewards {
    FIELD(int, m_Character);
    FIELD(int, m_AddOns);
    FIELD(int, m_Distance);
};

// What lies in a reward box: first a rarity is drawn, then one of its rewards.
struct MysteryBoxData {
    enum class eMysteryBoxType { NONE, MYSTERY_BOX, SUPER_MYSTERY_BOX };
    enum class eRarity { NONE, COMMON, SPECIAL, RARE };

    struct MinMaxRange {
        FIELD(int, Min);
        FIELD(int, Max);
    };
    struct MysteryBoxRewardData {
        FIELD(PowerUpDataManager::eRewardType, m_RewardType);
        FIELD(MinMaxRange, m_MinMax);   // of coins and tokens
        FIELD(int, m_Value);            // of everything else
    };
    struct MysteryBoxReward {
        FIELD(eRarity, m_Rarity);
        FIELD(int, m_Probability);
        FIELD(std::vector<MysteryBoxRewardData>, m_MysteryBoxRewardData);
    };

    FIELD(eMysteryBoxType, m_MysteryBoxType);
    FIELD(std::vector<MysteryBoxReward>, m_MysteryBoxReward);
};

struct DataHandler {
    FIELD(std::vector<MysteryBoxData>, m_MysteryBoxData);
    FIELD(std::vector<Add_On_Rewards>, m_Add_on_reward);
};
