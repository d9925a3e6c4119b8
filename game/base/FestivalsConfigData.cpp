#include "base/FestivalsConfigData.h"

#include "base/SyncManager.h"

#include <algorithm>

void FestivalsConfigData::ReadDataFromPlugin() {
    if (FestivalSaveData fresh; SyncManager::ReadDataFromPlugin("FestivalsConfigData.txt", fresh)) data = fresh;
    data.modakData.rewardAmount = std::max(data.modakData.rewardAmount, 0);
    data.matkiData.matkiModeCoinMultiplier = std::max(data.matkiData.matkiModeCoinMultiplier, 0);
}
