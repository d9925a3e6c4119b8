#pragma once

#include "base/PowerUpTypes.h"

enum class SpecialPowerUpSelectionStates { locked, unLocked };

// A hover board or a head start that the player can own, choose and improve.
struct SpecialPowerUps {
    FIELD(std::string, name);   // also the key of its saved level
    FIELD(std::string, displayName);
    FIELD(std::string, description);
    FIELD(SpecialPowerUpTypes, powerUpType);
    FIELD(int, unlockCost);
    FIELD(std::vector<float>, upgradeCost);                    // in coins, of reaching each level; the first isn't used
    FIELD(std::vector<float>, upgradeDuration);                // in seconds, at each level
    FIELD(PowerUpTypes, linkedPowerUp) = PowerUpTypes::None;   // comes with a hover board
    FIELD(int, currentLevel);
    FIELD(SpecialPowerUpSelectionStates, status);

    float duration(int further = 0) const;   // at its level, or some levels above
    bool isOwned() const { return status == SpecialPowerUpSelectionStates::unLocked; }
    bool isFullyUpgraded() const { return currentLevel + 1 >= int(upgradeCost.size()); }
    int costOfNextLevel() const { return isFullyUpgraded() ? 0 : int(upgradeCost[std::size_t(currentLevel) + 1]); }
};

struct SpecialPowerUpSaveData {
    FIELD(int, hoverBoardPrice);
    FIELD(int, headStartPrice);
    FIELD(int, megaHeadStartPrice);
    FIELD(float, hoverBoardRefillDuration);
    FIELD(std::vector<SpecialPowerUps>, hoverBoards);
    FIELD(std::vector<SpecialPowerUps>, headStarts);
    FIELD(std::vector<SpecialPowerUps>, megaHeadStarts);
};

struct SpecialPowerUpData {
    SpecialPowerUpSaveData data;

    void ReadDataFromPlugin();
    void LoadAllCurrentLevels();
    void LoadAllStatus();   // the first of each kind is the player's from the start
    void SaveLevel(const SpecialPowerUps& variant);
    void SaveStatus(const SpecialPowerUps& variant);
};

// Which variants there are, and which of each kind the player has chosen.
class SpecialPowerUpManager : public Component {
public:
    STATIC(Ref<SpecialPowerUpManager>, instance);

    SpecialPowerUpData specialPowerUpData;

    void onCreate() override;

    int activeHoverBoard() { return chosen(SpecialPowerUpTypes::HoverBoard); }
    int activeHeadStart() { return chosen(SpecialPowerUpTypes::HeadStart); }
    int activeMegaHeadStart() { return chosen(SpecialPowerUpTypes::MegaHeadStart); }

    std::vector<SpecialPowerUps>& variants(SpecialPowerUpTypes type);
    int chosen(SpecialPowerUpTypes type);
    void choose(SpecialPowerUpTypes type, int index);
    bool unlock(SpecialPowerUpTypes type, int index);    // both for coins; false: too few
    bool upgrade(SpecialPowerUpTypes type, int index);   // by one level
    const SpecialPowerUps& chosenVariant(SpecialPowerUpTypes type) { return variants(type)[chosen(type)]; }
};
