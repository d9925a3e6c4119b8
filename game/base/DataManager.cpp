#include "base/DataManager.h"

#include "app/options.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/SecurePlayerPrefs.h"
#include "missions/MissionManager.h"
#include "plugins/core/Codec.h"
#include "plugins/core/Deployment.h"
#include "run/GameManager.h"

#include "core/files.h"
#include "widgets/toast.h"

#include <algorithm>
#include <cmath>

COMPONENT(DataManager);

namespace {

struct Told {
    STATIC(bool, ofFullDisk) = false;   // once in a game
};

SavedCount upgrade(const std::string& id) { return SavedCount{"upgrade_" + id}; }
SavedCount purchase(int character) { return SavedCount{"CharacterPurchased" + std::to_string(character)}; }
Saved<int> level(PowerUpTypes type) { return Saved<int>{"PowerUp" + std::to_string(int(type))}; }

}   // namespace

void DataManager::onCreate() {
    instance = this;
    SecurePlayerprefToPlayerPref();
    purchaseCharacter(0);   // everybody owns the first one
    MileStoneAndAdOnsInit();
    if (GetActiveDailyChallengeWord_En().empty()) SetActiveDailyChallengeWord_En("JOY");   // until a server sends words
}

// Some saved games keep these enciphered. They are written as plain numbers, once.
void DataManager::SecurePlayerprefToPlayerPref() {
    Saved<int> done{"FirstTimeLaunch"};
    if (done.isStored()) return;
    const std::string password = deployment("oldSavePassword");
    const auto takeOver = [&](const std::string& key, int fallback = 0) {
        SavedCount{key} = SecurePlayerPrefs::GetIntForPlayerPref(key, fallback, password);
    };
    for (const char* key :
         {"Coins", "numOfSpeedPowerUpsCollected", "numOfDoublePowerUpsCollected", "numOfShieldPowerUpsCollected",
          "HighScore", "megaHeadStartCount", "headStartCount", "scoreBoosterCount", "ShielCount", "SpeedBoost",
          "Magnet", "CoinDoubler", "missions_completed", "_OnPauseScore_", "_OnPauseCoins_"})
        takeOver(key);
    takeOver("reviveCount", 5);
    for (int i = 1; i <= 5; ++i) takeOver("upgrade_" + std::to_string(i));
    for (int i = 0; i <= 4; ++i) takeOver("CharacterPurchased" + std::to_string(i));
    done = 1;
}

void DataManager::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (game.gameActive && !game.gamePaused) timeSurvived += frameTime();
    if (!game.gameActive) settings().saveQuickly();   // purchases and changes made in the menus
    if (KeptFile::haveFailed() && !std::exchange(Told::ofFullDisk, true))
        showToast(Globals::GetText("Toast_Not_Saved"), true);
}

// While another app is in front, the phone may end this one: the run's score and coins are kept until it is back.
void DataManager::onAppFocus(bool focused) {
    const bool running = GameManager::instance->gameActive;
    if (!focused) {
        wasKept = running;
        if (running) SetScoreOnPause(int(score)), SetCoinsOnPause(levelCoins);
        Save();
    } else if (std::exchange(wasKept, false) && running) {
        score = std::max(score, float(GetScoreOnPause()));   // the ride goes on for a moment before it pauses
        levelCoins = std::max(levelCoins, GetCoinsOnPause());
    }
}

void DataManager::Save() { settings().save(); }

static void report(const char* currency, int change) {
    if (change > 0)
        FirebaseAnalyticsManager::SendAnalyticsEvent_Earn_Virtual_Currency(currency, change);
    else
        FirebaseAnalyticsManager::SendAnalyticsEvent_Spend_Virtual_Currency(currency, change);
}

void DataManager::adjustTotalCoins(int amount, const std::string&) {
    totalCoins += amount;
    if (amount > 0) totalEarnedCoins += amount;
    report("Coins", amount);
}

void DataManager::UpdateReviveCount(int addition, const std::string&) {
    reviveCount = std::max(boundedSum(reviveCount, addition), 0);
    report("Tokens", addition);
}

void DataManager::SpentCoinOnShopping(int amount) { SpentCoins += amount; }

int DataManager::getPowerUpLevel(PowerUpTypes type) const {
    return std::max<int>(level(type), GameManager::instance->enableAllPowerUps);
}
void DataManager::upgradePowerUp(PowerUpTypes type) { level(type) = getPowerUpLevel(type) + 1; }
int DataManager::GetUpgradeLevel(const std::string& id) const { return std::clamp(upgrade(id).get(), 0, 5); }
void DataManager::SetUpgradeLevel(const std::string& id, int level) { upgrade(id) = level; }
void DataManager::purchaseCharacter(int character) { purchase(character) = 1; }
bool DataManager::getTutorialState() const {
    const std::string* place = option("at");
    return tutorial && !(place && *place == "run");
}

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

std::string DataManager::CreateSignature(const std::string& stringData) {
    const std::string key = deployment("challengeSigningKey");
    return key.empty() ? "" : hmacMd5(key, stringData);
}

void DataManager::addToScore(float distance) {
    score += scoreMult * distance * float(GetProgressionLevel() + 1);
    Rundistance += distance;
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
    static_cast<RunValues&>(*this) = {};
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
    UpdateLongestRun(getHighScore());
    UpdateTotalDistanceCovered(points);
    UpdateOnlyDistance(GetRunDistance());
    totalTimePlayerSurvived += int(timeSurvived);
    maxMegaNaansInOneRun = std::max(megaNaansinthisRun, maxMegaNaansInOneRun.get());
    Save();
}
