#pragma once

#include "engine.h"

using namespace engine;

// Coins fly from the hero to the counter, beside the road, and count when they arrive.
class CoinGUICollection : public Component {
public:
    STATIC(Ref<CoinGUICollection>, instance);

    FIELD(Ref<Object>, guiCoin);
    FIELD(Ref<Object>, collectionPoint);
    FIELD(Vector3, startPoint) = {-110, -400, 0};
    FIELD(Vector3, coinPoint) = {0, 748, 0};   // where they fly while the magnet runs
    FIELD(Vector3, bend) = {-820, 300, 0};     // draws their way towards it
    FIELD(float, collectionSpeed) = 2600;

    void onCreate() override { instance = this; }
    void onStart() override;
    void onFrame() override;

    void coinCollected(int coinValue);
    void gameOver();
    void gamePaused(bool paused) { setEnabled(!paused); }
    int getAnimatingCoins() const { return int(activeCoins.size()); }

private:
    struct CoinValueObject {
        Ref<Object> coin;
        int coinValue = 0;
        float way = 0;   // the share that is done
    };
    Ref<Object> coinFromPool();
    void disableCoin(std::size_t activeIndex);

    std::vector<Ref<Object>> pool;
    std::vector<CoinValueObject> activeCoins;   // in flight
    std::size_t poolIndex = 0;
};
