#pragma once

#include "engine.h"

#include <array>

// How long a power-up lasts at each level, and what the levels cost.
struct UpgradeDataItem {
    static constexpr int UPGRADE_LEVELS = 6;   // 0 to 5
    static constexpr int top = UPGRADE_LEVELS - 1;

    std::string id, name, description;
    std::array<int, UPGRADE_LEVELS> cost{};                       // of reaching it, in coins
    std::array<int, UPGRADE_LEVELS> duration{8, 8, 8, 8, 8, 8};   // in seconds
    int currentUpgradeLevel = 0;                                  // as it was read last; the two below go by it

    int getUpgradelevel();   // as it is saved
    int getCost() const;     // of the next level; -1 at the top
    int getDuration() const;
    void incrementUpgradeLevel();   // saves it, never above the top
};

// The upgrades: coin magnet, coin doubler, shield, speed boost, flight.
class UpgradeData : public Component {
public:
    STATIC(Ref<UpgradeData>, instance);

    std::array<UpgradeDataItem, 5> upgradeDataItem;   // one that the catalogue lacks has no name, and isn't sold

    void onCreate() override;
    void ReadUpgradesXML();       // again, in the language of now
    void buyNextLevel(int row);   // for coins, or tells how many are missing
};
