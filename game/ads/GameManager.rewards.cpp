// What watched videos bring.
#include "run/GameManager.h"
#include "ads/AdMonetizationVariables.h"
#include "ads/VideoOffer.h"
#include "hud/EndGamePanel.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/DataManager.h"
#include "run/Globals.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

#include <unordered_map>

using eRewardType = PowerUpDataManager::eRewardType;

static std::string levelForReports() { return std::to_string(DataManager::instance->GetProgressionLevel() + 1); }

static void reviveForVideo(GameManager& game) {
    if (!game.isReviveActive) return;   // the run is booked already
    game.guiManager->ToggleRevivePanel(false);
    --game.Retry_count;
    game.ActivateRevive(true);
    ++game.Revive_Used;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", levelForReports(),
                                               {"Rewarded_Video_Ads", AdMonetizationVariables::RETRY});
}

static void doubleCoinsOfRun(GameManager& game) {
    DataManager& data = *DataManager::instance;
    --game.Coin_multiplier_count;
    data.adjustTotalCoins(data.levelCoins, "ResultScreen_DoubleIt");
    data.levelCoins *= 2;
    data.UpdateReviveCount(data.levelPremiumCoins, "RewardScreen_DoubleIt");
    data.levelPremiumCoins *= 2;
    EndGamePanel::instance->showDoubledReward();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Ad", levelForReports(), Flow::Source, data.levelCoins,
                                               Money::Coins, data.GetTotalCoins(),
                                               {"Rewarded_Video_Ads", AdMonetizationVariables::COIN_MULTIPLIER});
}

static void payBanner(GameManager&) {
    const VideoReward reward = resultReward();
    if (reward.tokens) {
        DataManager::instance->UpdateReviveCount(reward.amount, "ResultScreen_FreeTokens");
        EndGamePanel::instance->TokenUpdate();
    } else {
        DataManager::instance->adjustTotalCoins(reward.amount, "ResultScreen_FreeCoins");
        EndGamePanel::instance->CoinUpdate();
    }
    Globals::Toast(reward.tokens ? "Toast_Tokens" : "Toast_Coins", std::to_string(reward.amount));
}

void GameManager::OnIronSourceVideoGratified(const std::string& placement, bool success) {
    static const std::unordered_map<std::string, void (*)(GameManager&)> rewards = {
        {AdMonetizationVariables::RETRY, reviveForVideo},
        {AdMonetizationVariables::COIN_MULTIPLIER, doubleCoinsOfRun},
        {AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER, payBanner},
    };
    audioManager->ResumeMusic();
    const auto reward = rewards.find(placement);
    if (success && reward != rewards.end()) reward->second(*this);
}

void GameManager::ReleaseReward(eRewardType rewardType, int value) {
    DataManager& data = *DataManager::instance;
    switch (rewardType) {
        case eRewardType::SHIELD: return data.UpdateShieldCount(value);
        case eRewardType::SPEEDBOOST: return data.UpdateSpeedBoostCount(value);
        case eRewardType::COIN_MAGNET: return data.UpdateMagnetCount(value);
        case eRewardType::COIN_DOUBLER: return data.UpdateCoinDoublerCount(value);
        case eRewardType::SCORE_BOOSTER: return data.UpdateScoreBoosterCount(value);
        default: return;
    }
}
