#include "hud/EndGamePanel.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "hud/TopLeftPanel.h"
#include "missions/MissionCompletePanel.h"
#include "missions/MissionList.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/LeaderBoardManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "social/SocialScreens.h"
#include "store/StoreScreens.h"
#include "ui/AudioManager.h"
#include "ui/CoinFlight.h"
#include "ui/CountUp.h"
#include "ui/GUIManager.h"
#include "ui/LeaderBoardProfile.h"
#include "ui/MainMenuPanel.h"
#include "ui/PopupManager.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(EndGamePanel);

static void reportRun() {
    const DataManager& data = *DataManager::instance;
    const std::vector<std::string> figures = {std::to_string(data.getScore(false)),
                                              std::to_string(data.GetReviveCount()),
                                              "",
                                              QxAnalyticsManager::LastCollidedObstacleName,
                                              std::to_string(data.GetActiveDailyChallengePickedUpWord().size()),
                                              std::to_string(GameManager::TotalGamesPlayed)};
    QxAnalyticsManager::SendEvent_RevoruMarvek("Run_Complete", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Source, data.levelCoins, Money::Coins, data.GetTotalCoins(),
                                               figures);
}

static void countUp(Object& number) { number.get<ResultCount>()->setEnabled(true); }

void EndGamePanel::onEnable() {
    GameManager& game = *GameManager::instance;
    DataManager& data = *DataManager::instance;
    if (std::exchange(game.isBossFightActive, false)) {
        TopLeftPanel::instance->EnableBossfightExclusions(true);
        FirebaseAnalyticsManager::SendAnalyticsEvent_Boss_Fight_End(A_BossFightStatus::Failed);
    }
    FirebaseAnalyticsManager::SendAnalyticsEvent_Run_Complete();
    AudioManager::instance->ResetTriggerZone();

    wonTokens->setActive(data.levelCurrency > 0);
    celebration->setActive(false);
    Highscore->setActive(data.isHighScore);
    toBeat->setActive(!data.isHighScore);
    toBeat->child("Number")->get<Label>()->text = std::to_string(data.getHighScore());
    multiplierLabel->text = multiplierText(data.GetProgressionLevel() + 2);
    if (std::exchange(countedRun, data.RunNumber) != data.RunNumber) {
        FreeCoinCount = 0;
        reportRun();
        countUp(*score);
        countWon();
        CoinFlight::hold({data.levelCoins});
        CoinFlight::release(wonCoins, 1);   // when they have been counted
        startTask(celebrate());
    }
    showVideos();
    showInvitation();
    showNeighbours();
    LeaderBoardManager::instance->onFetched.add(this, &EndGamePanel::onFriends);
}

void EndGamePanel::onDisable() {
    LeaderBoardManager::instance->onFetched.remove(this, &EndGamePanel::onFriends);
    for (Object* row : leaderboardGrid->children()) row->destroy();
}

void EndGamePanel::countWon() {
    for (const auto& number : won) countUp(*number);
}

// When the score has been counted.
Task EndGamePanel::celebrate() {
    co_await seconds(1);
    if (!DataManager::instance->isHighScore) co_return;
    celebration->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::BossFightRewardSFX);
}

// --- Rewards for videos ---

void EndGamePanel::showVideos() {
    const VideoMoney reward = videoMoney(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER);
    BannerPanel->setActive(reward.amount > 0 && hasVideo(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER));
    BannerSprite->sprite = reward.tokens ? "shop_revive" : "coins_chest";
    BannerAmount->text = "+" + std::to_string(reward.amount);
    const int limit = std::max(Globals::RemoteNumber("Free2XCount", 1), 0);
    DoubleCoin->setActive(DataManager::instance->levelCoins != 0 && FreeCoinCount < limit &&
                          hasVideo(AdMonetizationVariables::COIN_MULTIPLIER));
}

void EndGamePanel::OnButton_DoubleReward() { offerVideo(AdMonetizationVariables::COIN_MULTIPLIER); }

void EndGamePanel::OnWatchADButton() { offerVideo(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER); }

void EndGamePanel::showDoubledReward() {
    ++FreeCoinCount;
    countWon();
}

// --- Friends ---

void EndGamePanel::showInvitation() {
    const bool reachable = app().online && FacebookSDKManager::IsThere();
    InviteFriends_btn->setActive(reachable && !FacebookSDKManager::IsSessionValid());
    share->setActive(reachable);
}

void EndGamePanel::showNeighbours() {
    for (Object* row : leaderboardGrid->children()) row->destroy();
    float below = 0;
    for (const FBUserData& one : NoLoginLeaderboardManager::Instance()->aroundPlayer(neighboursShown)) {
        const Ref<Object> row = clone(Friends_gameObject, leaderboardGrid);
        row->setLocalPosition({0, -below, 0});
        row->get<LeaderBoardProfile>()->InitializeProfile(one);
        below += rowHeight;
    }
}

// The player has logged in or out, and friends stand on the board or don't.
void EndGamePanel::onFriends() { showInvitation(), showNeighbours(); }

void EndGamePanel::OnButton_FacebookLogin() {
    SocialScreens::instance->ShowFacebookPopUp(eFacebookLoginSource::END_SCREEN);
}

void EndGamePanel::OnButton_FacebookShare() {
    SocialScreens::instance->share(
        Globals::GetText("UI_Share_Score", std::to_string(DataManager::instance->getHighScore())));
}

// --- Ways on ---

void EndGamePanel::OnButton_Play() { GameManager::instance->restartGame(true); }

void EndGamePanel::OnButton_MainMenu() {
    if (DataManager::instance->isOneLetterMissing()) MenuBadges::wordSeen = false;
    if (PopupManager::GetInstance()->blocks()) return;
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GameManager::instance->backToMainMenu(false);
}

void EndGamePanel::OnButton_Store() { StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE); }

// To the missions, which raise it.
void EndGamePanel::OnMutiplerButton() {
    MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
    GUIManager::instance->showGUI(GUIState::MissionComplete);
    QxAnalyticsManager::SendEvent_RevoruMarvek("End_Game", "Missions");
}
