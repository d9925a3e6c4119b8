#pragma once

#include "base/DataHandler.h"
#include "base/Saved.h"

// A piece of a costume that waits at a milestone, and a milestone that was reached. Saved games hold lists of both.
struct MileStone_AdonsData {
    FIELD(int, milestone);
    FIELD(bool, IsClaimed);
    FIELD(int, m_character);
    FIELD(int, m_adons);
};
struct TotalMileStoneCleared {
    FIELD(int, milestoneindex);
};

// What one run counts. The next one begins with these values.
struct RunValues {
    float scoreMult = 1;   // 2 with the score booster
    float score = 0, Rundistance = 0;
    int levelCoins = 0;
    int levelCurrency = 0;       // tokens picked up; they are in the balance already
    int levelPremiumCoins = 0;   // tokens that the results show
    int collisions = 0;
    int megaNaansinthisRun = 0;
    int numOfMilestonePowerUpCollected = 0;
    float timeSurvived = 0;       // seconds
    int coinsBeforeMission = 0;   // what there was when the newest mission began: it doesn't count
    float secondsBeforeMission = 0;
    float totalMovedDistanceForMission = 0;
    bool isHighScore = false;   // the best so far; known at its end
};

// The player's saved game, and the values of the run that is being played. It is there before all other managers.
// Everything saved is one line: how it is kept, its key, what it is on a new phone, and how the game calls it.
class DataManager : public Component, public RunValues {
public:
    STATIC(Ref<DataManager>, instance);

    // Settings
    SAVED(Saved<bool>, music, "music", true, getMusicState, setMusicState)
    SAVED(Saved<bool>, sfx, "sfx", true, getSFXState, setSFXState)
    SAVED(Saved<int>, language, "language", 0, getLanguage, setLanguage)
    Saved<bool> tutorial{"tutorial", true};
    bool getTutorialState() const;   // the first lesson is still to come
    void setTutorialState(bool due) { tutorial = due; }

    // Balances and progress
    Saved<int, As::Text> totalCoins{"Coins"};
    Saved<int, As::Text> reviveCount{"reviveCount", 5};   // tokens, the dear currency
    Saved<int> SpentCoins{"SpentCoins"};
    Saved<int> totalEarnedCoins{"totalearnedcoins"};
    int GetTotalCoins() const { return totalCoins; }
    int GetTotalCoinsFromPref() const { return totalCoins; }
    int GetReviveCount() const { return reviveCount; }
    int GetTotalSpentCoins() const { return SpentCoins; }
    int GetTotalEarnedCoins() const { return boundedSum(SpentCoins, totalCoins); }
    void adjustTotalCoins(int amount, const std::string& mode);
    void UpdateReviveCount(int addition, const std::string& mode);   // never below 0
    void SpentCoinOnShopping(int amount);
    SAVED(SavedCount, highScore, "HighScore", 0, getHighScore, setHighScore)
    SAVED(SavedCount, unsubmittedHighScore, "UnsubmittedHighScore", 0, GetUnsubmittedHighScore, SetUnsubmittedHighScore)
    SAVED(Saved<int>, progressionLevel, "progressionLevel", 0, GetProgressionLevel, SetProgressionLevel)
    void IncrementProgressionLevel() { ++progressionLevel; }
    Saved<int> earnedStars{"earnedStars"};
    int GetStarCount() const { return earnedStars; }
    void UpdateStarCount(int addition) { earnedStars += addition; }
    SavedCount missionsCompleted{"missions_completed"};
    int GetTotalMissionsCompleted() const { return missionsCompleted; }
    void IncrementMissionsCompleted() { ++missionsCompleted; }
    SavedCount currentMissionsCompleted{"missions_completed_new"};   // toward the next level
    int GetCurrentMissionsCompleted() const { return currentMissionsCompleted; }
    void IncrementCurrentMissionsCompleted(int count) { currentMissionsCompleted += count; }
    SAVED(Saved<int>, missionSetCount, "MissionSetCount", 0, GetMissionSetCount, SetMissionSetCount)

    // Upgrades and riders, each under a key of its own
    float getPowerUpLength(PowerUpTypes) const { return 17; }   // of those that nothing else gives a time
    int GetUpgradeLevel(const std::string& id) const;
    void SetUpgradeLevel(const std::string& id, int level);
    void purchaseCharacter(int character);   // as older saved games have it; CharacterManager says who is owned
    bool isCharacterPurchased(int character) const;

    // Stocks of boosters
    STOCK(headStartCount, "headStartCount", GetHeadStartCount, UpdateHeadStartCount)
    STOCK(megaHeadStartCount, "megaHeadStartCount", GetMegaHeadStartCount, UpdateMegaHeadStartCount)
    STOCK(scoreBoosterCount, "scoreBoosterCount", GetScoreBoosterCount, UpdateScoreBoosterCount)
    STOCK(hoverBoardCount, "hoverBoardCount", GetHoverBoardCount, UpdateHoverBoardCount)
    STOCK(shieldCount, "ShielCount", GetShieldCount, UpdateShieldCount)
    STOCK(speedBoostCount, "SpeedBoost", GetSpeedBoostCount, UpdateSpeedBoostCount)
    STOCK(magnetCount, "Magnet", GetMagnetCount, UpdateMagnetCount)
    STOCK(coinDoublerCount, "CoinDoubler", GetCoinDoublerCount, UpdateCoinDoublerCount)
    Saved<int> numOfMysteryBoxCollected{"numOfMysteryBoxCollected"};
    int GetNumOfMysteryBoxCollected() const { return numOfMysteryBoxCollected; }
    void SetNumOfMysteryBoxCollected(int count) { numOfMysteryBoxCollected = std::max(count, 0); }

    // Of all runs
    SAVED(Saved<int>, playCount, "PlayCount", 0, getPlayCount, SetPlayCount)
    Saved<int> RunNumber{"RunNumber"};
    Saved<int> MysteryBoxOpen{"MB_Count"};
    Saved<int> totalDistanceCovered{"distance_covered"};   // the sum of all scores
    int GetTotalDistanceCovered() const { return totalDistanceCovered; }
    void UpdateTotalDistanceCovered(int addition) { totalDistanceCovered += addition; }
    Saved<int> RunDistance_Pref{"OnlyDistance_covered"};
    int GetRunOnlyDistance() const { return RunDistance_Pref; }
    void UpdateOnlyDistance(int addition) { RunDistance_Pref += addition; }
    Saved<int> longestRun{"longest_run"};
    int GetLongestRun() const { return longestRun; }
    void UpdateLongestRun(int newRun) { longestRun = std::max(newRun, longestRun.get()); }
    Saved<int> totalTimePlayerSurvived{"totalTimePlayerSurvived"};
    int GetTotalTimePlayerSurvived() const { return totalTimePlayerSurvived; }
    SAVED(Saved<int>, lapCount, "LapCount_", 0, GetLapcount, SetLapcount)

    // Milestones of all runs together: DataManager.milestones.cpp
    DataHandler m_datahandler;
    std::vector<MileStone_AdonsData> m_mileStone_AdonsDataList;
    std::vector<TotalMileStoneCleared> m_TotalMileStoneClearedList;
    Saved<float> mileStone{"MileStone"};
    Saved<int> milestoneIndex{"LastMileStone"};   // of the next one
    int GetMileStone() const { return int(mileStone); }
    void UpdateMilestone(float distance);
    void UnlockMilestoneCheat();

    // Power-ups picked up on the road, of all time. What is added also counts for the missions.
    SavedCount numOfSpeedPowerUpsCollected{"numOfSpeedPowerUpsCollected"};
    SavedCount numOfDoublePowerUpsCollected{"numOfDoublePowerUpsCollected"};
    SavedCount numOfMagnetPowerUpsCollected{"numOfMagnetPowerUpsCollected"};
    SavedCount numOfShieldPowerUpsCollected{"numOfShieldPowerUpsCollected"};
    int GetNumOfSpeedPowerUpsCollected() const { return numOfSpeedPowerUpsCollected; }
    int GetNumOfDoublePowerUpsCollected() const { return numOfDoublePowerUpsCollected; }
    int GetNumOfMagnetPowerUpsCollected() const { return numOfMagnetPowerUpsCollected; }
    int GetNumOfShieldPowerUpsCollected() const { return numOfShieldPowerUpsCollected; }
    void SetNumOfSpeedPowerUpsCollected(int count);
    void SetNumOfDoublePowerUpsCollected(int count);
    void SetNumOfMagnetPowerUpsCollected(int count);
    void SetNumOfShieldPowerUpCollected(int count) { numOfShieldPowerUpsCollected = count; }

    // What missions count. The run raises them; a mission that begins or ends clears its own.
    SAVED(Saved<int>, leftCoins, "Coins_Left", 0, GetLeftCoins, SetLeftCoins)
    SAVED(Saved<int>, centreCoins, "Coins_Centre", 0, GetCentreCoins, SetCentreCoins)
    SAVED(Saved<int>, rightCoins, "Coins_Right", 0, GetRightCoins, SetRightCoins)
    SAVED(Saved<int>, magnetCoins, "Coins_Magnet", 0, GetMagnetCoins, SetMagnetCoins)
    SAVED(Saved<int>, wingsCoins, "Coins_Wings", 0, GetWingsCoins, SetWingsCoins)
    SAVED(Saved<int>, TotalMissionCoins, "Coins_Mission", 0, GetTotalCoinsForMission, SetTotalCoinsForMission)
    void adjustMissionCoins(int amount) { TotalMissionCoins = std::max(amount, TotalMissionCoins.get()); }
    SAVED(Saved<int>, TotalCollectedCoins, "CollectedCoinsForMission", 0, GetCollectedCoinsForMission,
          SetCollectedCoinsForMission)
    void UpdateCollectedCoinsForMission(int amount) { TotalCollectedCoins += amount; }
    SAVED(Saved<int>, PlayCountForMission, "PlayCount_Mission", 0, getPlayCountForMission, SetPlayCountForMission)
    SAVED(Saved<int>, jumpCount, "JumpCount", 0, GetJumpCount, SetJumpCount)
    SAVED(Saved<int>, leftJumpCount, "LeftJumpCount", 0, GetLeftJumpCount, SetLeftJumpCount)
    SAVED(Saved<int>, centreJumpCount, "CentreJumpCount", 0, GetCentreJumpCount, SetCentreJumpCount)
    SAVED(Saved<int>, rightJumpCount, "RightJumpCount", 0, GetRightJumpCount, SetRightJumpCount)
    SAVED(Saved<int>, JumpCount_OneRun, "JumpCount_OneRun", 0, GetJumpCount_OneRun, SetJumpCount_OneRun)
    SAVED(Saved<int>, slideCount, "SlideCount", 0, GetSlideCount, SetSlideCount)
    SAVED(Saved<int>, leftSlideCount, "LeftSlideCount", 0, GetLeftSlideCount, SetLeftSlideCount)
    SAVED(Saved<int>, centreSlideCount, "CentreSlideCount", 0, GetCentreSlideCount, SetCentreSlideCount)
    SAVED(Saved<int>, rightSlideCount, "RightSlideCount", 0, GetRightSlideCount, SetRightSlideCount)
    SAVED(Saved<int>, signalAvoidedCount, "signalAvoidedCount", 0, GetSignalAvoidedCount, SetSignalAvoidedCount)
    SAVED(Saved<int>, jumpCarCount, "jumpCarCount", 0, GetJumpCarCount, SetJumpCarCount)
    SAVED(Saved<int>, TaxiJumpCount, "taxiJumpCount", 0, GetTaxiJumpCount, SetTaxiJumpCount)
    SAVED(Saved<int>, SlidePipeCount, "pipeSlideCount", 0, GetSlidePipeCount, SetSlidePipeCount)
    SAVED(Saved<int>, SlidePotCount, "potSlideCount", 0, GetSlidePotCount, SetSlidePotCount)
    SAVED(Saved<int>, doubleCoinPowerUpsForMission, "numOfDoubleCoinPowerUpsCollected_misssion", 0,
          GetNumOfDoubleCoinPowerUpsCollectedForMission, SetNumOfDoubleCoinPowerUpsCollectedForMission)
    SAVED(Saved<int>, speedPowerUpsForMission, "numOfSpeedPowerUpsCollected_misssion", 0,
          GetNumOfSpeedPowerUpsCollectedForMission, SetNumOfSpeedPowerUpsCollectedForMission)
    SAVED(Saved<int>, magnetPowerUpsForMission, "numOfMagnetPowerUpsCollected_misssion", 0,
          GetNumOfMagnetPowerUpsCollectedForMission, SetNumOfMagnetPowerUpsCollectedForMission)
    SAVED(Saved<int>, shieldPowerUpsForMission, "numOfShieldPowerUpsCollected_misssion", 0,
          GetNumOfShieldPowerUpsCollectedForMission, SetNumOfShieldPowerUpCollectedForMission)
    SAVED(Saved<int>, numOfMegaCoinsCollected_ForMission, "numOfMegaCoinsCollected_ForMission", 0,
          GetNumOfMegaCoinsCollected_ForMission, SetNumOfMegaCoinsCollected_ForMission)
    SAVED(Saved<float>, cumulativeDistanceForMission, "cumulativeDistanceForMission ", 0,   // with its blank
          GetCumulativeDistanceMovedForMission, SetCumulativeDistanceMovedForMission)
    SAVED(Saved<float>, CumulativeDistanceMovedForMission_NoCoins, "cumulativeDistanceForMission_NoCoins", 0,
          GetCumulativeDistanceMovedForMission_NoCoins, SetCumulativeDistanceMovedForMission_NoCoins)
    SAVED(Saved<float>, CumulativeDistanceMovedForMission_NoPowerUps, "cumulativeDistanceForMission_NoPowerUps", 0,
          GetCumulativeDistanceMovedForMission_NoPowerUps, SetCumulativeDistanceMovedForMission_NoPowerUps)
    SAVED(Saved<float>, CumulativeDistanceMoved_LifeTime, "CumulativeDistanceMoved_LifeTime", 0,
          GetCumulativeDistanceMoved_LifeTime, SetCumulativeDistanceMoved_LifeTime)
    SAVED(Saved<int>, featherSync, "FeatherSync", 0, GetFeatherSync, SetFeatherSync)   // tokens spent
    SAVED(Saved<int>, timerMysteryBoxOpenCount, "TimerMysteryBoxOpenCount", 0, GetTimerMysteryBoxOpenCount,
          SetTimerMysteryBoxOpenCount)
    SAVED(Saved<int>, boughtMysteryBoxCount, "BoughtMysteryBoxCount", 0, GetBoughtMysteryBoxCount,
          SetBoughtMysteryBoxCount)
    SAVED(Saved<int>, usedHeadStartCount, "UsedHeadStartCount", 0, GetUsedHeadStartCount, SetUsedHeadStartCount)
    SAVED(Saved<int>, usedMegaHeadStartCount, "UsedMegaHeadStartCount", 0, GetUsedMegaHeadStartCount,
          SetUsedMegaHeadStartCount)
    SAVED(Saved<int>, dailyLettersCount, "DailyLettersCount", 0, GetDailyLettersCount, SetDailyLettersCount)
    SAVED(Saved<int>, lapCountForMission, "LapCountForMission", 0, GetLapCountForMission, SetLapCountForMission)
    SAVED(Saved<int>, beatYourOwnScoreCount, "BeatYourOwnScoreCount", 0, GetBeatYourOwnScoreCount,
          SetBeatYourOwnScoreCount)
    SAVED(Saved<int>, TotalJetpackCollectedForMission, "TotalJetpackCollectedForMission", 0,
          GetTotalJetpackCollectedForMission, SetTotalJetpackCollectedForMission)
    SAVED(Saved<int>, TotalSkippedMission, "TotalSkippedMission", 0, GetTotalSkippedMission, SetTotalSkippedMission)
    // Levels at which an upgrade mission began; higher than any until one does.
    int doubleCoinUpgradeLevelForMission = 10, speedUpgradeLevelForMission = 10;
    int magnetUpgradeLevelForMission = 10, shieldUpgradeLevelForMission = 10;

    // The daily word and the weekly challenge
    SAVED(Saved<std::string>, dailyWord, "_ActiveDailyChallengeWord_En", "", GetActiveDailyChallengeWord_En,
          SetActiveDailyChallengeWord_En)
    Saved<std::string> dailyLetters{"_ActiveDailyChallengePickedUpWord"};
    std::string GetActiveDailyChallengePickedUpWord() const { return dailyLetters; }
    bool isOneLetterMissing() const { return dailyWord.get().size() == dailyLetters.get().size() + 1; }
    void SetActiveDailyChallengePickedUpWord(const std::string& word);   // as long as the word: the day is done
    SAVED(Saved<int>, timerId, "TimerId", 0, GetActiveTimerId, SetActiveTimerId)
    SAVED(Saved<int>, TodayDayCount, "TodayDayCount", 0, GetTotalDaysForDailyChallenge, SetTotalDaysForDailyChallenge)
    SAVED(Saved<int>, continuousDays, "ContinuousDayForDailChallenge", 0, GetContinuousDayForDailChallenge,
          SetContinuousDayForDailChallenge)
    Saved<bool> YesterDayFinished{"YesterDayFinished"};
    static std::string CreateSignature(const std::string& stringData);   // of its requests; "" without a key

    // Badges, prompts and friends
    SAVED(SavedMark, silverBadge, "SilverBadge", false, GetSilverbadge, SetSilverBadge)
    SAVED(SavedMark, goldBadge, "GoldBadge", false, GetGoldbadge, SetGoldBadge)
    SAVED(SavedMark, bronzeBadge, "BronzeBadge", false, GetBronzebadge, SetBronzeBadge)
    SAVED(SavedMark, platinumBadge, "PlatinumBadge", false, GetPlatinumBadge, SetPlatinumBadge)
    SAVED(SavedMark, ratePanel, "RateusPanel", false, GetRatePanelStatus, SetRatePanelStatus)
    SAVED(Saved<int>, beatFriends, "BeatTotalFriendsCount", 0, GetBeatTotalFriendsCount, SetBeatTotalFriendsCount)
    SAVED(Saved<int>, beatNoLoginFriends, "BeatTotalNoLoginFriendsCount", 0, GetBeatTotalNoLoginFriendsCount,
          SetBeatTotalNoLoginFriendsCount)
    SAVED(Saved<int>, NextFriendsScore, "NextFriendsScore", 0, GetNextFriendsScore, SetNextFriendsScore)
    SAVED(SavedCount, scoreOnPause, "_OnPauseScore_", 0, GetScoreOnPause, SetScoreOnPause)
    SAVED(SavedCount, coinsOnPause, "_OnPauseCoins_", 0, GetCoinsOnPause, SetCoinsOnPause)

    // Only kept for saved games: whoever changes these changes nothing. Who rides, CharacterManager decides; what is
    // upgraded, SetUpgradeLevel; how far a rocket goes, SpecialPowerUpManager.
    Saved<int> selectedCharacter{"SelectedCharacter"};
    int getSelectedCharacter() const { return selectedCharacter; }
    void setSelectedCharacter(int character);   // only one that is owned
    int highLightedCharacter = 0;
    int GetHighLightedCharacter() const { return highLightedCharacter; }
    void SetHighLightedCharacter(int character) { highLightedCharacter = character; }
    int getPowerUpLevel(PowerUpTypes type) const;
    void upgradePowerUp(PowerUpTypes type);
    SAVED(Saved<int>, headStartDistance, "headStartDistance", 750, GetHeadStartPowerupDistance,
          SetHeadStartPowerupDistance)
    SAVED(Saved<int>, megaHeadStartDistance, "megaHeadStartDistance", 1500, GetMegaHeadStartPowerupDistance,
          SetMegaHeadStartPowerupDistance)
    SAVED(Saved<int>, hoverBoardDistance, "hoverBoardDistance", 750, GetHoverBoardPowerupDistance,
          SetHoverBoardPowerupDistance)
    Saved<int> totalMegaNaans{"mega_naans_count"};
    int GetTotalMegaNaanCollected() const { return totalMegaNaans; }
    void IncrementTotalMegaNaansCollected() { ++totalMegaNaans; }
    Saved<int> maxMegaNaansInOneRun{"mega_naans_in_one_run"};
    int GetMaxMegaNaansInOneRunCount() const { return maxMegaNaansInOneRun; }
    SAVED(Saved<int>, manholeStrafeCount, "manholeStrafeCount", 0, GetManholeStrafeCount, SetManholeStrafeCount)
    SAVED(Saved<std::string>, dailyWordSecond, "_ActiveDailyChallengeWord_Ar", "", GetActiveDailyChallengeWord_Ar,
          SetActiveDailyChallengeWord_Ar)
    SAVED(Saved<std::string>, dailyDate, "_ActiveDailyChallengeDate", "", GetActiveDailyChallengeDate,
          SetActiveDailyChallengeDate)
    SAVED(Saved<std::string>, dailyLanguage, "_ActiveDailyChallengeLang", "Ar", GetDailyChallengeLanguage,
          SetDailyChallengeLanguage)
    SAVED(Saved<bool>, dailyChallengeCompleted, "IsDailyChallengeCompleted", false, GetIsDailyChallengeCompleted,
          SetIsDailyChallengeCompleted)
    SAVED(Saved<bool>, weeklyChallenge, "_WeeklyChallenge", false, CheckIfWeeklyChallengeIsAccepted,
          SetWeeklyChallengeAccepted)
    bool bPlayerPlayingWeeklyChallenge = false;
    SAVED(SavedMark, feedback, "Feedback", false, GetFeedbackStatus, SetFeedbackStatus)
    Saved<int> m_unseenRewards{"m_unseenRewards"};

    // The run that is being played
    void addToScore(float distance);
    int getScore(bool withMultiplier) const;
    int GetRunDistance() const;
    void addToCoins(int amount);
    int getLevelCoins() const { return levelCoins; }
    void addToCurrency(int amount);
    void setLevelPremiumCoins(int more) { levelPremiumCoins += more; }
    int getLevelPremiumCoins() const { return levelPremiumCoins; }
    void obstacleCollision() { ++collisions; }
    int getCollisionCount() const { return collisions; }
    float GetPlayerTimeSurvived() const { return timeSurvived; }
    void ResetTimePlayerSurvived() { timeSurvived = secondsBeforeMission = 0; }
    void IncrementMegaNaansInThisRun() { ++megaNaansinthisRun; }
    int GetMegaNaansInThisRun() const { return megaNaansinthisRun; }
    void SetTotalDistanceMovedForMission(float distance) { totalMovedDistanceForMission = distance; }
    float GetTotalDistMovedForMission() const { return totalMovedDistanceForMission; }
    void reset();      // before a run
    void gameOver();   // books it

    void Save();   // to the disk, now

    void onCreate() override;
    void onFrame() override;
    void onAppFocus(bool focused) override;

private:
    void SecurePlayerprefToPlayerPref();
    void MileStoneAndAdOnsInit();

    bool wasKept = false;   // the run's score and coins, when the player looked elsewhere
};
