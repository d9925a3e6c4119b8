// Coins for hearts: in the store, and wherever coins are missing.
#pragma once

#include "store/StoreItem.h"

enum class CoinPack { Pouch, Pot, Barrel };

struct CoinPacks {
    static void show(const std::vector<Ref<StoreItem>>& rows);   // in the order of the packs; hides what has no price
    static void sell(CoinPack pack);
};
