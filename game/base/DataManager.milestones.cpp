// Distances of all runs together, at which pieces of costumes wait.
#include "base/DataManager.h"

namespace {

constexpr const char *rewards = "MileStoneData", *cleared = "TotalMilestoneCleared";

// A text that is no such list counts as absent.
template<class T> std::vector<T> storedList(const char* key) {
    std::vector<T> list;
    if (const std::string text = settings().getText(key); !text.empty()) fromJson(text, list, key);
    return list;
}

}   // namespace

void DataManager::MileStoneAndAdOnsInit() {
    const std::string file = "data/DataHandler.json";
    fromJson(readFile(file), m_datahandler, file);
    m_mileStone_AdonsDataList = storedList<MileStone_AdonsData>(rewards);
    m_TotalMileStoneClearedList = storedList<TotalMileStoneCleared>(cleared);
    if (!m_mileStone_AdonsDataList.empty()) return;
    for (const Add_On_Rewards& row : m_datahandler.m_Add_on_reward) {
        MileStone_AdonsData& reward = m_mileStone_AdonsDataList.emplace_back();
        reward.milestone = row.m_Distance, reward.m_character = row.m_Character, reward.m_adons = row.m_AddOns;
    }
    settings().set(rewards, toJson(m_mileStone_AdonsDataList));
    settings().set(cleared, toJson(m_TotalMileStoneClearedList));
}

void DataManager::UpdateMilestone(float distance) {
    mileStone += distance;
    const auto next = std::size_t(milestoneIndex.get());
    const auto& rows = m_datahandler.m_Add_on_reward;
    if (next < rows.size() && GetMileStone() >= rows[next].m_Distance) UnlockMilestoneCheat();
}

void DataManager::UnlockMilestoneCheat() {
    if (std::size_t(milestoneIndex.get()) >= m_datahandler.m_Add_on_reward.size()) return;
    m_TotalMileStoneClearedList.emplace_back().milestoneindex = milestoneIndex;
    settings().set(cleared, toJson(m_TotalMileStoneClearedList));
    ++milestoneIndex;
}
