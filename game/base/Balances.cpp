#include "base/Balances.h"

#include "base/DataManager.h"

COMPONENT(Balances);

void Balances::onFrame() {
    const DataManager& data = *DataManager::instance;
    const std::array<int, 11> now = {data.totalCoins,      data.reviveCount,        data.numOfMysteryBoxCollected,
                                     data.headStartCount,  data.megaHeadStartCount, data.scoreBoosterCount,
                                     data.hoverBoardCount, data.shieldCount,        data.speedBoostCount,
                                     data.magnetCount,     data.coinDoublerCount};
    const bool hasChanged = now != std::exchange(known, now);
    if (std::exchange(arePricesNew, false) || hasChanged) onChange();
}
