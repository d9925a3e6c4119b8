#pragma once

#include "base/PowerUpTypes.h"

using namespace engine;

// What one revive of a run costs, and what a video for it brings besides.
struct ReviveInfo {
    using Rewards = std::vector<PowerUpDataManager::eRewardType>;

    FIELD(int, TokensReq);
    FIELD(bool, reviveByAd);
    FIELD(bool, isBonusRewad);
    FIELD(Rewards, eRwards);
};

struct ReviveSaveData {
    FIELD(std::vector<ReviveInfo>, reviveDataList);
};

// One row for each revive of a run; the last row holds for all later ones.
struct ReviveConfigData {
    ReviveSaveData data;

    void ReadDataFromPlugin();
    int GetRequieredTokens(int attempt) const { return row(attempt).TokensReq; }
    bool IsAdRevive(int attempt) const { return row(attempt).reviveByAd; }
    PowerUpDataManager::eRewardType GetReward(int attempt) const;   // NONE, or the bonus of a video

private:
    const ReviveInfo& row(int attempt) const;
};
