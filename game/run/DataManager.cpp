#include "run/DataManager.h"

#include "progression/MissionManager.h"

#include <cmath>

COMPONENT(DataManager);

namespace {

SavedCount upgrade(const std::string& id) { return SavedCount{"upgrade_" + id}; }
SavedCount purchase(int character) { return SavedCount{"CharacterPurchased" + std::to_string(character)}; }
Saved<int> level(PowerUpTypes type) { return Saved<int>{"PowerUp" + std::to_string(int(type))}; }

}   // namespace

void DataManager::onCreate() { instance = this; }

void DataManager::onFrame() {}

void DataManager::onAppFocus(bool focused) {
    if (!focused) Save();
}

void DataManager::Save() { settings().save(); }

void DataManager::adjustTotalCoins(int amount, const std::string&) {
    totalCoins += amount;
    if (amount > 0) totalEarnedCoins += amount;
}

void DataManager::UpdateReviveCount(int addition, const std::string&) {
    if (addition < 0) featherSync -= addition;
    reviveCount = std::max(reviveCount + addition, 0);
}

void DataManager::SpentCoinOnShopping(int amount) { SpentCoins += amount; }

int DataManager::getPowerUpLevel(PowerUpTypes type) const { return level(type); }
void DataManager::upgradePowerUp(PowerUpTypes type) { ++level(type); }
int DataManager::GetUpgradeLevel(const std::string& id) const { return upgrade(id); }
void DataManager::SetUpgradeLevel(const std::string& id, int level) { upgrade(id) = level; }
void DataManager::purchaseCharacter(int character) { purchase(character) = 1; }
bool DataManager::isCharacterPurchased(int character) const { return purchase(character) == 1; }

void DataManager::setSelectedCharacter(int character) {
    if (isCharacterPurchased(character)) selectedCharacter = character;
}

void DataManager::SetNumOfSpeedPowerUpsCollected(int count) {
    speedPowerUpsForMission += count - numOfSpeedPowerUpsCollected;
    numOfSpeedPowerUpsCollected = count;
}

void DataManager::SetNumOfDoublePowerUpsCollected(int count) {
    doubleCoinPowerUpsForMission += count - numOfDoublePowerUpsCollected;
    numOfDoublePowerUpsCollected = count;
}

void DataManager::SetNumOfMagnetPowerUpsCollected(int count) {
    magnetPowerUpsForMission += count - numOfMagnetPowerUpsCollected;
    numOfMagnetPowerUpsCollected = count;
}

void DataManager::SetActiveDailyChallengePickedUpWord(const std::string& word) {
    dailyLetters = word;
    if (word.size() != GetActiveDailyChallengeWord_En().size()) return;
    YesterDayFinished = true;
    ++continuousDays;
}

void DataManager::addToScore(float distance) {
    score += scoreMult * distance * float(GetProgressionLevel() + 1);
    Rundistance += scoreMult * distance;
}

int DataManager::getScore(bool withMultiplier) const {
    return int(std::nearbyint(withMultiplier ? score * MissionManager::instance->scoreMultiplier : score));
}

int DataManager::GetRunDistance() const { return int(std::nearbyint(Rundistance)); }

void DataManager::addToCoins(int amount) { levelCoins += amount; }

void DataManager::addToCurrency(int amount) {
    levelCurrency += amount;
    UpdateReviveCount(amount, "Run_TokensCollected");
}

void DataManager::reset() {
    scoreMult = 1;
    score = Rundistance = timeSurvived = totalMovedDistanceForMission = 0;
    levelCoins = levelCurrency = collisions = numOfMilestonePowerUpCollected = megaNaansinthisRun = 0;
    isHighScore = false;
    cumulativeDistanceForMission = CumulativeDistanceMovedForMission_NoCoins = 0.0f;
    JumpCount_OneRun = 0;
}

void DataManager::gameOver() {
    const int points = getScore(false);
    if (const int best = getHighScore(); points > best) {
        if (best != 0) ++beatYourOwnScoreCount;
        setHighScore(points);
        isHighScore = true;
    }
    if (points > GetUnsubmittedHighScore()) SetUnsubmittedHighScore(points);
    adjustTotalCoins(levelCoins, "RunComplete");
    adjustMissionCoins(levelCoins);
    totalTimePlayerSurvived += int(timeSurvived);
    maxMegaNaansInOneRun = std::max(megaNaansinthisRun, maxMegaNaansInOneRun.get());
    Save();
}
