#include "base/FestivalsConfigData.h"

#include "base/SyncManager.h"

void FestivalsConfigData::ReadDataFromPlugin() {
    if (FestivalSaveData fresh; SyncManager::ReadDataFromPlugin("FestivalsConfigData.txt", fresh)) data = fresh;
}
