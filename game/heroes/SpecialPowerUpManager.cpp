#include "heroes/SpecialPowerUpManager.h"

#include "base/Saved.h"
#include "base/SyncManager.h"
#include "ui/Purchase.h"

#include <algorithm>

COMPONENT(SpecialPowerUpManager);

namespace {

using Variants = std::vector<SpecialPowerUps>;

std::array<Variants*, 3> kinds(SpecialPowerUpSaveData& data) {
    return {&data.hoverBoards, &data.headStarts, &data.megaHeadStarts};   // by SpecialPowerUpTypes
}

bool isWhole(SpecialPowerUpSaveData& data) {
    return std::ranges::none_of(kinds(data), [](const Variants* variants) { return variants->empty(); });
}

Saved<int> savedStatus(const SpecialPowerUps& variant) { return Saved<int>{variant.name + " status"}; }

Saved<int> selection(SpecialPowerUpTypes type) {
    static const char* const keys[] = {"activeHoverBoard", "activeHeadStart", "activeMegaHeadStart"};
    return Saved<int>{keys[int(type)]};
}

}   // namespace

float SpecialPowerUps::duration(int further) const {
    if (upgradeDuration.empty()) return 0;
    return upgradeDuration[clamp(currentLevel + further, 0, int(upgradeDuration.size()) - 1)];
}

void SpecialPowerUpData::ReadDataFromPlugin() {
    const std::string file = "SpecialPowerUpData.txt";
    data = SyncManager::ReadDataFromPlugin<SpecialPowerUpSaveData>(file);
    if (isWhole(data)) return;
    logProblem(file + " lacks a kind of power-up; the one that came with the game is used");
    data = {};
    fromJson(readFile(SyncManager::shippedFiles + file), data, file);
}

void SpecialPowerUpData::LoadAllCurrentLevels() {
    for (Variants* variants : kinds(data))
        for (SpecialPowerUps& variant : *variants)
            variant.currentLevel =
                clamp(Saved<int>{variant.name}.get(), 0, std::max(int(variant.upgradeCost.size()) - 1, 0));
}

void SpecialPowerUpData::LoadAllStatus() {
    for (Variants* variants : kinds(data))
        for (SpecialPowerUps& variant : *variants) {
            const bool owned = &variant == &variants->front() || savedStatus(variant) != 0;
            variant.status = SpecialPowerUpSelectionStates(owned);
        }
}

void SpecialPowerUpData::SaveLevel(const SpecialPowerUps& variant) { Saved<int>{variant.name} = variant.currentLevel; }
void SpecialPowerUpData::SaveStatus(const SpecialPowerUps& variant) { savedStatus(variant) = int(variant.status); }

void SpecialPowerUpManager::onCreate() {
    instance = this;
    for (const auto type :
         {SpecialPowerUpTypes::HoverBoard, SpecialPowerUpTypes::HeadStart, SpecialPowerUpTypes::MegaHeadStart})
        choose(type, selection(type));   // the saved game names them from the first start on
    specialPowerUpData.ReadDataFromPlugin();
    specialPowerUpData.LoadAllCurrentLevels();
    specialPowerUpData.LoadAllStatus();
}

Variants& SpecialPowerUpManager::variants(SpecialPowerUpTypes type) {
    return *kinds(specialPowerUpData.data)[int(type)];
}

// The file may have become shorter since the player chose.
int SpecialPowerUpManager::chosen(SpecialPowerUpTypes type) {
    return clamp(selection(type).get(), 0, int(variants(type).size()) - 1);
}

void SpecialPowerUpManager::choose(SpecialPowerUpTypes type, int index) { selection(type) = index; }

bool SpecialPowerUpManager::unlock(SpecialPowerUpTypes type, int index) {
    SpecialPowerUps& variant = variants(type)[index];
    if (variant.isOwned()) return false;
    const std::string what = "Buy_" + variant.displayName + "_" + std::to_string(variant.currentLevel);
    return buy({variant.unlockCost}, what, [&] {
        variant.status = SpecialPowerUpSelectionStates::unLocked;
        specialPowerUpData.SaveStatus(variant);
    });
}

bool SpecialPowerUpManager::upgrade(SpecialPowerUpTypes type, int index) {
    SpecialPowerUps& variant = variants(type)[index];
    if (!variant.isOwned() || variant.isFullyUpgraded()) return false;
    const std::string what = "Upgrade_" + variant.displayName + "_" + std::to_string(variant.currentLevel + 1);
    return buy({variant.costOfNextLevel()}, what, [&] {
        ++variant.currentLevel;
        specialPowerUpData.SaveLevel(variant);
    });
}
