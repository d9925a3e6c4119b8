#include "store/StaticData.h"

#include "run/DataManager.h"
#include "store/StoreData.h"
#include "store/UpgradeData.h"

int StaticData::getCharacterCost(int character) {
    if (DataManager::instance->isCharacterPurchased(character)) return -1;
    return StoreData::instance->customizationData.at(std::size_t(character)).price;
}

int StaticData::getPowerUpCost(PowerUpTypes type) {
    static constexpr PowerUpTypes rows[] = {PowerUpTypes::CoinMagnet, PowerUpTypes::DoubleCoin,
                                            PowerUpTypes::Invincibility, PowerUpTypes::SpeedIncrease,
                                            PowerUpTypes::JetPack};
    for (std::size_t row = 0; row < std::size(rows); ++row) {
        UpgradeDataItem& upgrade = UpgradeData::instance->upgradeDataItem[row];
        if (rows[row] == type) return upgrade.getUpgradelevel(), upgrade.getCost();
    }
    return -1;
}
