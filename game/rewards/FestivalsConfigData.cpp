#include "rewards/FestivalsConfigData.h"

#include "run/SyncManager.h"

void FestivalsConfigData::ReadDataFromPlugin() {
    if (FestivalSaveData fresh; SyncManager::ReadDataFromPlugin("FestivalsConfigData.txt", fresh)) data = fresh;
}
