#pragma once

#include "engine.h"

#include <array>

// How long a power-up lasts, and what the next level costs.
struct UpgradeDataItem {
    static constexpr int UPGRADE_LEVELS = 6;

    std::string id, name, description;
    std::array<std::string, UPGRADE_LEVELS> cost;
    std::array<int, UPGRADE_LEVELS> duration{};   // in seconds
    int currentUpgradeLevel = 0;

    int getUpgradelevel();     // as it is saved
    int getDuration() const;   // at the level read last
};

// The upgrades: coin magnet, coin doubler, shield, speed boost, flight.
class UpgradeData : public Component {
public:
    STATIC(Ref<UpgradeData>, instance);

    std::vector<UpgradeDataItem> upgradeDataItem;

    void onCreate() override;
};
