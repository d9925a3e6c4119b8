#include "rewards/FreeCoinsMenuManager.h"

#include "base/SyncManager.h"
#include "rewards/RewardPopup.h"
#include "rewards/RewardScreens.h"

COMPONENT(FreeCoinsMenuManager);

namespace {

using eRewardType = PowerUpDataManager::eRewardType;

struct FreeCoinsMenuReward {
    FIELD(eRewardType, Reward) = eRewardType::COINS;
    FIELD(int, Quantity) = 250;
    FIELD(int, weightage);
};

struct FreeCoinsMenuData {
    FIELD(std::vector<FreeCoinsMenuReward>, FreeCoinsMenuDataList);
};

}   // namespace

Reward FreeCoinsMenuManager::GetNextReward() const {
    FreeCoinsMenuData data;
    SyncManager::ReadDataFromPlugin("FreeCoinsMenuData.txt", data);
    const CharacterType rider = CharacterManager::instance->GetNextCharacterToken();
    const bool allRiders = CharacterManager::instance->IsCharacterUnlocked(rider);
    std::vector<FreeCoinsMenuReward>& rows = data.FreeCoinsMenuDataList;
    std::erase_if(rows,
                  [&](const auto& row) { return row.Quantity <= 0 || (row.Reward == Reward::Type::CAP && allRiders); });
    if (rows.empty()) rows.emplace_back();
    std::vector<int> weights;
    for (const auto& row : rows) weights.push_back(row.weightage);
    const FreeCoinsMenuReward& row = rows[std::size_t(drawByWeight(weights))];
    return {row.Reward, row.Quantity, row.Reward == Reward::Type::CAP ? rider : CharacterType::NONE};
}

const Reward& FreeCoinsMenuManager::CurrentReward() {
    if (!current || current->isOver()) current = GetNextReward();
    return *current;
}

void FreeCoinsMenuManager::GiveFreeCoinsReward() {
    const Reward reward = CurrentReward();
    current.reset();
    RewardPopup::CapType = reward.rider;
    RewardScreens::instance->ShowRewardPopup(reward.type, reward.amount);
}
