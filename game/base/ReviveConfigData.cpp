#include "base/ReviveConfigData.h"

#include "base/SyncManager.h"

#include <algorithm>

void ReviveConfigData::ReadDataFromPlugin() {
    ReviveSaveData fresh;
    if (SyncManager::ReadDataFromPlugin("ReviveConfigData.txt", fresh) && !fresh.reviveDataList.empty()) data = fresh;
    for (ReviveInfo& row : data.reviveDataList) row.TokensReq = std::max(row.TokensReq, 0);
}

const ReviveInfo& ReviveConfigData::row(int attempt) const {
    static const ReviveInfo free{};
    const auto& rows = data.reviveDataList;
    return rows.empty() ? free : rows[std::size_t(std::clamp(attempt, 0, int(rows.size()) - 1))];
}

PowerUpDataManager::eRewardType ReviveConfigData::GetReward(int attempt) const {
    const ReviveInfo& info = row(attempt);
    if (!info.reviveByAd || !info.isBonusRewad || info.eRwards.empty()) return PowerUpDataManager::eRewardType::NONE;
    return info.eRwards[std::size_t(randomInt(0, int(info.eRwards.size())))];
}
