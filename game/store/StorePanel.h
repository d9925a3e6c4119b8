#pragma once

#include "engine.h"

using namespace engine;

// The store. It sells nothing yet.
class StorePanel : public Component {
public:
    enum class eStore { NONE, UPGRADE, COINS, ONE_TIME_USE };

    STATIC(Ref<StorePanel>, instance);
    STATIC(eStore, _estore) = eStore::NONE;   // the section that is open

    void onCreate() override { instance = this; }
    void CoinUpdate();   // the counters follow the balances
    void TokenUpdate() { CoinUpdate(); }
};
