#pragma once

#include "world/CollidableObject.h"

// The coins that hang in the sky during a flight.
class FlyCoinsManager : public Component {
public:
    enum class eSlotPos { NONE = -1, LEFT, CENTRE, RIGHT };

    STATIC(Ref<FlyCoinsManager>, instance);

    FIELD(float, coinHeight) = 0.6f;   // above the road, or above the height of a flight
    FIELD(float, climb) = 0.9f;        // seconds until the hero is up there
    FIELD(Ref<Object>, skyCoinsParent);

    void onCreate() override { instance = this; }

    void SetTotalCoinGroupsToSpawn(float distance);
    void SpawnSkyCoins();
    void AttachSkyCoinsToPlatform();
    void ActivateSkyCoins(bool active);   // false takes them away

private:
    int GetNextGroup();

    std::vector<Ref<CollidableObject>> skyCoins;
    int spawnCountTarget = 0;
    int straightCount = 0, straightLimit = 3;   // groups between two changes of lane
    eSlotPos previousSlot = eSlotPos::NONE;
};

// Moves its object as the track moves.
class SkyCoinScroller : public Component {
public:
    void onFrame() override;
};
